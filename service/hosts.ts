/**
 * Settings of the app's build configuration that send its requests to the local service instead of the real
 * servers.
 */
export const hostsAt = (service: string) => ({
  API_BASE: service,
  AB_TEST_API: service,
  TWO_GIS_URL: service,
  TWO_GIS_CATALOG_URL: service,
  LINK_HOST: service,
});
