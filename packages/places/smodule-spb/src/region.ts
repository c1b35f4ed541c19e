export type AdmDiv = {readonly type: string; readonly name: string};

const REGION = 'ленинградская область';
const CITY = 'санкт-петербург';

/** Whether a place is in Saint Petersburg or the region around it. */
export const check2GisSuggestionIsSpb = (
  item: {readonly admDiv?: readonly AdmDiv[]} | null | undefined,
): boolean =>
  item?.admDiv?.some(({type, name}) => {
    const lower = name.toLowerCase();
    return (type === 'region' && lower === REGION) || (type === 'city' && lower === CITY);
  }) ?? false;
