/** The keys of the app's build configuration that lead to this service in place of the real hosts. */
export const hostsAt = (service: string) => ({
  API_BASE: service,
  AB_TEST_API: service,
  TWO_GIS_URL: service,
  TWO_GIS_CATALOG_URL: service,
  LINK_HOST: service,
});
