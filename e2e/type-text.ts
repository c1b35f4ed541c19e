import type {Page} from 'playwright-core';

/** Types as a customer does: once a field is ready for it. */
export const typeText = async (page: Page, text: string) => {
  await page.locator('input:focus, textarea:focus').first().waitFor({state: 'attached'});
  await page.keyboard.type(text);
};
