import {signInByPhone} from '../customer';
import {journey} from '../journey';
import {customerOf, haveSignedIn} from '../sign-in';

journey('a wish is kept, shared and taken back', async traveller => {
  const {page, service, open, see, allowErrors} = traveller;
  allowErrors(/Failed to load resource/);
  const {tap} = customerOf(traveller);
  const shown = (testId: string | RegExp) => page.getByTestId(testId).filter({visible: true});
  const rows = shown(/^Favorite\.\d+$/);
  const REMOVAL = 'DELETE /wishlist/*';

  await haveSignedIn(traveller);
  // Only who has a wishlist is asked where to.
  const listed = page.waitForResponse(/favorites\/marks$/);
  await open('/retailer/2/category/1');
  await listed;
  const card = shown('ProductsList')
    .getByTestId(/^Product\.\d+$/)
    .filter({has: page.getByRole('button', {name: 'В избранное'})})
    .first();
  const id = (await card.getAttribute('data-testid'))?.split('.')[1];
  await card.getByRole('button', {name: 'В избранное'}).click();

  // Into the wishlist as well, and on to it.
  await tap('Изменить');
  await see('Куда сохранить?');
  await shown('SavingPlace.wishlist').click();
  await shown('SavingPlace.wishlist.Go.button').click();
  await shown(`Favorite.${id}`).waitFor();

  // Whoever gets the link sees the same.
  const made = page.waitForResponse(/wishlisted_by_location/);
  await open('/favorite');
  await tap('Вишлист');
  const {data} = await (await made).json();
  await shown('WishlistShare').click();
  await see('Ссылка скопирована');
  const count = await rows.count();

  // What the service refuses to take out comes back.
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
});

journey('a guest signs in to see a wishlist, and buys from it', async traveller => {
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

journey("the older favourites show the chosen shop's goods", async traveller => {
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
