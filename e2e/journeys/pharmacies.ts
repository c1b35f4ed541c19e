import {journey} from '../journey';

const BATCH = 'POST /carts/*/items/batch';

journey('a customer finds a pharmacy, and collects there what needs a prescription', async traveller => {
  const {page, service, open, see} = traveller;
  const press = (text: string) => page.getByText(text).filter({visible: true}).first().click();
  const written = async () => (await service.requests(BATCH)).length;
  const question = 'Этот товар можно забрать только в\u00a0аптеке';

  // Those that deliver stand with those that only hand out orders.
  await service.setClock('12:00');
  await open('/pharmacies');
  await see('Ёж и пилюля');
  await see('Простуда и боль');
  await press('Мята и ромашка');
  await page.waitForURL('**/home?retailer=*');

  // Nobody brings such medicine. A "no" leaves the cart as it was.
  await open('/product/60128033');
  await press('В корзину');
  await see(question);
  await page.getByTestId('PrescriptionDrugPickup').getByRole('button').first().click();
  await page.getByText(question).waitFor({state: 'detached'});
  if ((await written()) > 0) throw new Error('The medicine is in the cart without a pharmacy');

  // With a pharmacy to collect from it is there at once.
  await press('В корзину');
  await press('К аптекам с самовывозом');
  await press('Кремлёвская улица, 18');
  while ((await written()) === 0) await page.waitForTimeout(50);
});
