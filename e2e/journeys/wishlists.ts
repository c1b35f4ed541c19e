import {signInByPhone} from '../customer';
import {journey} from '../journey';
import {customerOf, haveSignedIn} from '../sign-in';

journey(
  'a customer adds a product to the wishlist, shares the list, and removes the product',
  async traveller => {
    const {page, service, open, see, allowErrors} = traveller;
    allowErrors(/Failed to load resource/);
    const {tap} = customerOf(traveller);
    const shown = (testId: string | RegExp) => page.getByTestId(testId).filter({visible: true});
    const rows = shown(/^Favorite\.\d+$/);
    const REMOVAL = 'DELETE /wishlist/*';

    await haveSignedIn(traveller);
    // The app asks where to save a product only if it knows of a wishlist, so this waits for that response.
    const listed = page.waitForResponse(/favorites\/marks$/);
    await open('/retailer/2/category/1');
    await listed;
    const card = shown('ProductsList')
      .getByTestId(/^Product\.\d+$/)
      .filter({has: page.getByRole('button', {name: 'В избранное'})})
      .first();
    const id = (await card.getAttribute('data-testid'))?.split('.')[1];
    await card.getByRole('button', {name: 'В избранное'}).click();

    // Adds the product to the wishlist too, and opens it.
    await tap('Изменить');
    await see('Куда сохранить?');
    await shown('SavingPlace.wishlist').click();
    await shown('SavingPlace.wishlist.Go.button').click();
    await shown(`Favorite.${id}`).waitFor();

    // The link shows the same products to others.
    const made = page.waitForResponse(/wishlisted_by_location/);
    await open('/favorite');
    await tap('Вишлист');
    const {data} = await (await made).json();
    await shown('WishlistShare').click();
    await see('Ссылка скопирована');
    const count = await rows.count();

    // If the server refuses to remove a product, it appears again.
    const remove = shown(`Favorite.${id}.Remove`);
    await service.fail(REMOVAL, 500, undefined, {times: 1});
    await remove.focus();
    await page.keyboard.press('Enter');
    await see(/Не\sполучилось/);
    await shown(`Favorite.${id}`).waitFor();
    await remove.focus();
    await page.keyboard.press('Enter');
    await shown(`Favorite.${id}`).waitFor({state: 'detached'});
    if ((await rows.count()) !== count - 1) throw new Error('Another wish has gone too');

    const wish = shown(/^Wish\.\d+$/).first();
    await open(new URL(data.wishlist.sharingUrl).pathname);
    await wish.waitFor();
    await page.reload();
    await wish.waitFor();
  },
);

journey('a guest signs in to open a wishlist, and then buys a product from it', async traveller => {
  const {page, open, see, allowErrors} = traveller;
  allowErrors(/Failed to load resource/);
  await open('/shared_wishlist');
  await see('Чтобы посмотреть вишлист');
  await signInByPhone(customerOf(traveller));
  await page
    .getByTestId(/^Wish\.\d+\.Add\.button$/)
    .first()
    .click();
  await see(/^1\s(шт|уп|кг)$/);
  await open('/shared_wishlist/no-such-list');
  await see('Не можем найти вишлист');
});

journey('the old page of favourites shows the products of the chosen store', async traveller => {
  const {page, service, open, see} = traveller;
  const {tap} = customerOf(traveller);
  await service.setFlags({new_favorites: '0'});
  await haveSignedIn(traveller);
  await open('/retailer/2');
  await see('Бодрый барсук');
  await tap('Любимые');
  const rows = page
    .getByTestId('OlderFavorites.favorites')
    .getByTestId(/^Favorite\.\d+$/)
    .filter({visible: true});
  await rows.first().waitFor();
  const first = (await rows.first().getAttribute('data-testid'))!;
  await rows
    .first()
    .getByTestId(/^Favorite\.\d+\.Plus/)
    .first()
    .click();
  await see(/^1\s(шт|уп|кг)$/);
  await page
    .getByTestId(/^Remove\./)
    .first()
    .focus();
  await page.keyboard.press('Enter');
  await page.getByTestId('OlderFavorites.favorites').getByTestId(first).waitFor({state: 'detached'});
  await tap('Уже покупали');
  await page.getByTestId('OlderFavorites.purchased').waitFor();
  await tap('Вишлист');
  await page.getByTestId('SharedWishlistModal').waitFor();
});
