import {ANNA} from '../customer';
import {journey} from '../journey';
import {signIn} from '../sign-in';

journey('a member of the bonus programme sees what bonuses leave of a delivery', async traveller => {
  const {page, service, open, see} = traveller;
  await service.setClock('12:00');
  await service.setFlags({loyalty_spend_bonuses: '1'});
  const line = page.getByTestId('DeliveryTerms').filter({visible: true}).first();
  const offer = page.getByTestId('DeliveryForBonuses');

  // Guests are told nothing of it.
  await open('/retailer/3');
  await see('Доставка 0–129\u00a0₽');
  await line.click();
  await page.getByTestId('EtaModal').getByText('Сервисный сбор').waitFor();
  if (await offer.isVisible()) throw new Error('A guest is offered to pay with bonuses');

  await signIn(traveller, ANNA);
  await open('/retailer/3');
  await line.getByText('Доставка 0\u00a0₽\u00a0за').waitFor();
  await line.click();
  await offer.getByText('Можно\u00a0включить при\u00a0оформлении заказа').waitFor();

  // An order that is collected has no delivery to pay.
  await open('/retailer/2');
  await page.getByRole('tab', {name: 'Самовывоз'}).click();
  await page.getByText('улица Декабристов, 81').click();
  await see(/^Самовывоз сегодня/);
  await line.click();
  await page.getByTestId('EtaModal').getByText('Сервисный сбор').waitFor();
  if (await offer.isVisible()) throw new Error('Bonuses are offered for a delivery that nobody needs');
});
