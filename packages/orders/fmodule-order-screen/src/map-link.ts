/** Finds an address in the map application of the device, and in a browser on a map's page. */
export const makeMapLink = (address: string): string => {
  const query = encodeURIComponent(address);
  switch (process.env.EXPO_OS) {
    case 'android':
      return `geo:0,0?q=${query}`;
    case 'ios':
      return `maps:?q=${query}`;
    default:
      return `https://www.openstreetmap.org/search?query=${query}`;
  }
};
