import type {Page} from 'playwright-core';

const STEPS = 10;

const pullDown = async (page: Page, x: number, y: number, distance: number) => {
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: {x: number; y: number}[]) =>
    finger.send('Input.dispatchTouchEvent', {type, touchPoints});
  await touch('touchStart', [{x, y}]);
  for (let step = 1; step <= STEPS; step += 1)
    await touch('touchMove', [{x, y: y + (distance * step) / STEPS}]);
  await touch('touchEnd', []);
};

/** Checks that need real touches or keys, by the gallery's families. */
export const interactionChecks: Readonly<Record<string, (page: Page) => Promise<void>>> = {
  frames: async page => {
    const field = page.getByLabel('Имя');
    await field.tap();
    await page.keyboard.type('Анна');
    if ((await field.inputValue()) !== 'Анна')
      throw new Error("The text field in the card doesn't accept typed text");

    const card = page.getByText('Сборка заказа');
    await page.getByText('Открыть BaseBottomModal').tap();
    // Waits until the card has stopped moving.
    await card.click({trial: true});
    const {x, y} = (await card.boundingBox())!;
    await pullDown(page, x, y, 300);
    await card.waitFor({state: 'hidden'});
  },

  carousels: async page => {
    const slider = (name: string) => page.getByRole('slider', {name});
    const readValues = (name: string) =>
      slider(name).evaluateAll(thumbs => thumbs.map(thumb => thumb.getAttribute('aria-valuetext')).join());
    const before = [await readValues('Без выбора'), await readValues('Вне сетки')];
    await slider('Вне сетки').first().press('ArrowRight');
    const moved = [...before, await readValues('Вне сетки')].join(' | ').replaceAll('\u00a0', ' ');
    if (moved !== '99,99 | 99,1 234 | 100,1 234')
      throw new Error(`The sliders show the wrong values: ${moved}`);
  },

  notices: async page => {
    const bubble = page.getByText('Теперь можно искать товары');
    await page.getByText('Подсказка').tap();
    await bubble.click({trial: true});
    // The first press while the tooltip is open must not be lost.
    await page.getByText('Карточка').first().tap();
    await bubble.waitFor({state: 'hidden'});
    await page.getByText('Хорошо').tap();
  },
};
