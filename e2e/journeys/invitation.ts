import {customers} from '../../service/world/customers';
import {PAY_BUTTON} from '../customer';
import {journey} from '../journey';
import {openProfileSignedIn, signInFromProfile, signOutFromProfile} from '../sign-in';

journey('a customer invites a friend, who pays less, and both get a reward', async customer => {
  const {page, open, see, button, service, allowErrors} = customer;
  allowErrors(/Failed to load resource/);
  const signOut = async () => {
    await open('/profile');
    await signOutFromProfile(customer);
  };
  // Starts from the profile, which opens after a sign-in.
  const openInvitation = () => page.getByText('Пригласите друга').click();
  const code = page.getByTestId('ReferralCode');

  await openProfileSignedIn(customer, customers.payer.phone);
  await openInvitation();
  const promoCode = /ДРУГ\d+/.exec((await code.textContent()) ?? '')?.[0];
  if (!promoCode) throw new Error('The invitation contains no promo code');
  if (await page.getByTestId('ReferralGifts').isVisible())
    throw new Error('Gifts for invited friends are shown, but no friend has ordered yet');
  // Desktop browsers have no share sheet.
  await button('Отправить приглашение другу').click();
  await see('Ссылка скопирована');

  // The next customer of the phone sees nothing of the previous one.
  await signOut();
  await signInFromProfile(customer, customers.unwanted.phone);
  await openInvitation();
  await see('Сначала закажите сами');
  await code.waitFor({state: 'hidden'});

  await open(`/promotion_code/${encodeURIComponent(promoCode)}?promoModal=true`);
  await see('−500 ₽ на первый заказ');
  await button('Применить промокод').click();
  await see(/^Сработает при оформлении заказа/);
  await open('/retailer/3');
  for (const goods of [/^Добавить .+: Томаты на ветке$/, /^Добавить .+: Томаты сливовидные$/])
    for (let i = 0; i < 7; i++) await button(goods).click();
  await open('/cart');
  await button(/К оформлению/).click();
  await see(new RegExp(`Промокод ${promoCode} применён`));
  await button(PAY_BUTTON).click();
  await see('Заказ оформлен');
  // The thanks for the order lead to the promo codes for the next one.
  const promised = await page.getByText(/^У вас \d+ промокод/).textContent();
  await page.getByText(promised!).click();
  await see('Ваши промокоды');

  // The reward comes when the friend's order was delivered.
  await service.moveClock(24 * 60);
  await signOut();
  await signInFromProfile(customer, customers.payer.phone);
  await openInvitation();
  const gifts = page.getByTestId('ReferralGifts');
  await gifts.getByText('−300 ₽ за друга').waitFor();
  await gifts.getByText('Применить').click();
  await see('Сработает при оформлении заказа');
});
