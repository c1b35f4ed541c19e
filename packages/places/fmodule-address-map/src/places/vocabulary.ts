export enum SuggestionType {
  BUILDING = 'building',
  STREET = 'street',
  BRANCH = 'branch',
  CITY = 'city',
  SETTLEMENT = 'settlement',
  LIVING_AREA = 'living_area',
  ADM_DIV_CITY = 'adm_div.city',
  ADM_DIV_SETTLEMENT = 'adm_div.settlement',
}

export enum EAdmDivType {
  CITY = 'city',
  SETTLEMENT = 'settlement',
  DIVISION = 'division',
  DISTRICT = 'district',
  LIVING_AREA = 'living_area',
  PLACE = 'place',
  DISTRICT_AREA = 'district_area',
  REGION = 'region',
  COUNTRY = 'country',
}

export enum EAddressComponentType {
  STREET_NUMBER = 'street_number',
  NUMBER = 'number',
  LOCATION = 'location',
}

export enum ESuggestionType {
  BUILDING = 'building',
  STREET = 'street',
}

export enum EKind {
  HOUSE = 'house',
  STREET = 'street',
  METRO = 'metro',
  DISTRICT = 'district',
  AREA = 'area',
  LOCALITY = 'locality',
  PROVINCE = 'province',
  COUNTRY = 'country',
  REGION = 'region',
  ADMIN_DIV = 'adm_div',
  RAILWAY_STATION = 'railway_station',
  ROUTE = 'route',
  VEGETATION = 'vegetation',
  AIRPORT = 'airport',
  ENTRANCE = 'entrance',
  OTHER = 'other',
}
