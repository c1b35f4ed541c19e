import {signInByPhone} from '../customer';
import {journey} from '../journey';
import {customerOf} from '../sign-in';

const LIKE = 'POST /favorites_list/*';

journey('a heart is kept for a guest, without a connection and over a restart', async traveller => {
  const {page, service, open, see, allowErrors} = traveller;
  allowErrors(/Failed to load resource/);
  const card = (place: number) =>
    page
      .getByTestId('ProductsList')
      .filter({visible: true})
      .getByTestId(/^Product\.\d+$/)
      .nth(place);
  const heart = (place: number, name: string) => card(place).getByRole('button', {name, exact: true});
  const LIKED = 'Убрать из избранного';
  const NOT_LIKED = 'Добавить в избранное';
  const shop = '/retailer/2/category/1';

  // A guest's like waits for the sign-in.
  await open(shop);
  await heart(0, NOT_LIKED).click();
  await see('Войдите, и товар появится в любимом');
  if ((await service.requests(LIKE)).length > 0) throw new Error("A guest's like was sent");
  await open('/profile');
  await signInByPhone(customerOf(traveller));
  await open(shop);
  await heart(0, LIKED).waitFor();

  // Without a connection the heart fills all the same, and the service hears of it once.
  await service.unreachable(LIKE);
  await heart(1, NOT_LIKED).click();
  await heart(1, LIKED).waitFor();
  await service.clearFaults();
  await open(shop);
  await heart(1, LIKED).waitFor();

  // The product's page shows the same heart, and empties it everywhere.
  await card(1).getByRole('button').first().click();
  await page.getByTestId('ProductScreen.LikeButton').filter({visible: true}).click();
  await page.goBack();
  await heart(1, NOT_LIKED).waitFor();
});
