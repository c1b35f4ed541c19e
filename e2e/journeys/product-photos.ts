import {journey} from '../journey';
import {pauseInPage} from '../page-helpers';
import {retryCheck} from '../retry-check';

journey('a customer opens the photos of a product, zooms in, and closes them', async customer => {
  const {page, open} = customer;
  const viewer = page.getByTestId('PhotoViewer');
  const photo = viewer.getByRole('img', {name: 'Фото 2 из\u00a03'});
  const widthOf = async () => (await photo.locator('div').nth(1).boundingBox())?.width ?? 0;
  const swipe = async (from: readonly [number, number], to: readonly [number, number]) => {
    await page.mouse.move(...from);
    await page.mouse.down();
    await page.mouse.move(...to, {steps: 8});
    await page.mouse.up();
  };

  await open('/product/30110027');
  await page.getByRole('button', {name: /^Фото 1 из/}).click();
  await viewer.waitFor();
  await swipe([300, 400], [80, 400]);
  // A tap while the photo is still moving doesn't send it back.
  await page.mouse.click(195, 420);
  await page.waitForTimeout(500);
  await photo.waitFor();
  const before = await widthOf();
  await page.mouse.dblclick(195, 420);
  await retryCheck(async () => {
    if ((await widthOf()) < before * 2) throw new Error("A double tap didn't enlarge the photo");
  });
  await pauseInPage(page, 400);
  await page.mouse.dblclick(195, 420);
  await retryCheck(async () => {
    if ((await widthOf()) > before) throw new Error("A second double tap didn't shrink the photo");
  });
  await swipe([195, 300], [195, 560]);
  await viewer.waitFor({state: 'detached'});

  // The page shows the same photo, and Escape closes only the viewer.
  await page.getByRole('button', {name: /^Фото 2 из/}).click();
  await viewer.waitFor();
  await page.keyboard.press('Escape');
  await viewer.waitFor({state: 'detached'});
  // So does "back", although the product is the first page.
  await page.getByRole('button', {name: /^Фото 2 из/}).click();
  await viewer.waitFor();
  await page.goBack();
  await viewer.waitFor({state: 'detached'});
  await page.getByTestId('AddToCartSection').waitFor();
});

journey(
  'in a wide window a photo isn’t wider than the page',
  async ({page, open}) => {
    await page.setViewportSize({width: 1200, height: 800});
    await open('/product/30110027');
    const photo = await page.getByRole('button', {name: /^Фото 1 из/}).boundingBox();
    const around = await page.locator('body').boundingBox();
    if (!photo || !around || photo.width > around.width)
      throw new Error(`The photo is ${photo?.width} points wide, but the page only ${around?.width}`);
  },
  {hasReducedMotion: true},
);
