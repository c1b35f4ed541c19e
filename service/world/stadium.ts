import {houseAt, town} from './town';

const house = houseAt('улица Чистопольская, 81');

/** Restaurants deliver to the seats of this stadium. */
export const stadium = {
  name: 'Заря',
  storyId: 'eda-na-stadione',
  address: {
    city: town.name,
    street: house.street,
    building: house.number,
    lat: house.point.lat,
    lon: house.point.lon,
  },
} as const;
