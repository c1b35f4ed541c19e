/** Returns a link that finds an address in the map app of the device, or on a map website in a browser. */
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
