import {TOWN} from './houses';

/** Returns the administrative divisions of an address, from the country down. */
export const divisionsOf = ({city, region, district}: {city: string; region: string; district?: string}) => {
  const isTown = city === TOWN;
  return [
    {type: 'country', name: 'Россия'},
    {type: 'region', name: region},
    {type: 'district_area', name: 'Кленовский район'},
    {type: isTown ? 'city' : 'settlement', name: city},
    ...(isTown && district !== undefined ? [{type: 'district', name: district}] : []),
  ];
};
