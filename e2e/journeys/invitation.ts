import {customers} from '../../service/world/customers';
import {PAY} from '../customer';
import {journey} from '../journey';
import {signIn, signInHere, signOutHere} from '../sign-in';

journey('a customer invites a friend, who pays less, and both get a reward', async traveller => {
  const {page, open, see, button, service, allowErrors} = traveller;
  allowErrors(/Failed to load resource/);
  const signOut = async () => {
    await open('/profile');
    await signOutHere(traveller);
  };
  // Starts from the profile, which opens after a sign-in.
  const openInvitation = () => page.getByText('Пригласите друга').click();
  const code = page.getByTestId('ReferralCode');

  await signIn(traveller, customers.payer.phone);
  await openInvitation();
  const written = /ДРУГ\d+/.exec((await code.textContent()) ?? '')?.[0];
  if (!written) throw new Error('There is no code to send');
  if (await page.getByTestId('ReferralGifts').isVisible()) throw new Error('Nobody has come yet');
  // Desktop browsers have no share sheet.
  await button('Отправить приглашение другу').click();
  await see('Ссылка скопирована');

  // The next customer of the phone sees nothing of the previous one.
  await signOut();
  await signInHere(traveller, customers.unwanted.phone);
  await openInvitation();
  await see('Сначала закажите сами');
  await code.waitFor({state: 'hidden'});

  await open(`/promotion_code/${encodeURIComponent(written)}?promoModal=true`);
  await see('−500 ₽ на первый заказ');
  await button('Применить промокод').click();
  await see(/^Сработает при оформлении заказа/);
  await open('/retailer/3');
  for (const goods of [/^Добавить .+: Томаты на ветке$/, /^Добавить .+: Томаты сливовидные$/])
    for (let i = 0; i < 7; i++) await button(goods).click();
  await open('/cart');
  await button(/К оформлению/).click();
  await see(new RegExp(`Промокод ${written} применён`));
  await button(PAY).click();
  await see('Заказ оформлен');
  // The thanks for the order lead to the promo codes for the next one.
  const promised = await page.getByText(/^У вас \d+ промокод/).textContent();
  await page.getByText(promised!).click();
  await see('Ваши промокоды');

  // The reward comes when the friend's order was delivered.
  await service.moveClock(24 * 60);
  await signOut();
  await signInHere(traveller, customers.payer.phone);
  await openInvitation();
  const gifts = page.getByTestId('ReferralGifts');
  await gifts.getByText('−300 ₽ за друга').waitFor();
  await gifts.getByText('Применить').click();
  await see('Сработает при оформлении заказа');
});
