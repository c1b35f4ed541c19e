import type {Page} from 'playwright-core';

/** Types text once a field has the focus. */
export const typeText = async (page: Page, text: string) => {
  await page.locator('input:focus, textarea:focus').first().waitFor({state: 'attached'});
  await page.keyboard.type(text);
};
