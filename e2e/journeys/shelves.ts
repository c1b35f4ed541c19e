import {journey} from '../journey';

journey('the main page shows what it had last while a bad network brings the new one', async traveller => {
  const {page, service, open, see, allowErrors} = traveller;
  const isShown = (text: string) => page.getByText(text).filter({visible: true}).first().isVisible();

  await service.hang('GET /shelves');
  await open();
  await see('улица Баумана, 36');
  if (await isShown('Сосед Гоша')) throw new Error('Shops are shown before anybody has told of them');
  await service.clearFaults();
  await open();
  await see('Сосед Гоша');

  await service.hang('GET /shelves');
  await open();
  await see('Сосед Гоша');
  allowErrors(/ERR_|Failed to load/);
  await service.unreachable('GET /shelves');
  await open();
  await see('Сосед Гоша');
  await service.clearFaults();

  // A department leads into a shop that has it, and back to the same place.
  await page.getByText('Овощи и фрукты').first().click();
  await page.waitForURL('**/retailer/*/category/*');
  await page.goBack();
  await page.waitForURL('**/home?retailer=*');
  await page.goBack();
  await see('Популярные категории');
});
