import type {BrowserCustomer} from './journey';

/** Reloads a page on a slow network. The main page must not appear before it. */
export const reloadSlowly = async ({page, service}: BrowserCustomer, testID: string) => {
  await service.delayRequest('/carts/*', 5000);
  await page.reload();
  const first = page
    .getByTestId(testID)
    .or(page.getByText('Магазины', {exact: true}))
    .filter({visible: true})
    .first();
  await first.waitFor();
  if ((await first.getAttribute('data-testid')) !== testID)
    throw new Error('The main page was shown before the reloaded page');
  await service.clearFaults();
};
