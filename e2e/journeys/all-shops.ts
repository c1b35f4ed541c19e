import {MAIN_PAGE_TEXT} from '../home';
import {journey} from '../journey';

journey(
  'a link leads to a category with products from all stores of one type',
  async ({open, page, see, service}) => {
    await service.delayRequest('GET /multiretailer/categories', 500);
    await open('/ght_crosscategory_landing?label=supermarket&category_id=11');
    await page.getByTestId('ProductsScreen').waitFor();
    await see('Молочное и яйца');
    await see(/^Сметана \d/);
    const requestCount = (await service.requests('GET /multiretailer/categories')).length;
    if (requestCount !== 1)
      throw new Error(`The categories were requested ${requestCount} times instead of once`);
    await page.getByRole('button', {name: 'Вернуться на предыдущий экран'}).filter({visible: true}).click();
    await see(MAIN_PAGE_TEXT);
  },
  {hasReducedMotion: true},
);

journey(
  'a catalogue can show its categories as cards with images',
  async ({open, page, see, service}) => {
    await service.setFlags({catalog_waterfall: '1'});
    await open('/retailer/2/catalog');
    const item = page.getByTestId('CatalogItem').filter({visible: true});
    await item.getByText('Зоотовары').waitFor();
    await item.getByText('Зоотовары').click();
    await see('Кошкам');
  },
  {hasReducedMotion: true},
);
