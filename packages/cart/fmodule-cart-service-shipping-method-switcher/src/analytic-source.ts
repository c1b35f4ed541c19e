import {EChangingShopSource} from '@lmco/smodule-analytics';

/** The main page has a separate source for each delivery method. */
export const getAnalyticSource = ({
  source,
  isPickup,
}: {
  readonly source: string | undefined;
  readonly isPickup: boolean;
}): string | undefined => {
  if (source !== 'main_page') return source;
  return isPickup ? EChangingShopSource.MainPagePickup : EChangingShopSource.MainPageByCourier;
};
