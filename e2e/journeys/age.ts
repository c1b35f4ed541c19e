import {journey} from '../journey';

const CONFIRM = 'POST /age-confirmations';

journey(
  'goods for adults show after one "yes", and a "no" leaves the customer where they were',
  async traveller => {
    const {page, service, open, see} = traveller;
    const QUESTION = 'Вам уже есть 18?';
    const gone = (text: string) => page.getByText(text).waitFor({state: 'hidden'});
    const wine = '/retailer/1/category/22';

    await open(wine);
    await see(QUESTION);
    await page.getByRole('button', {name: 'Закрыть'}).filter({visible: true}).first().click();
    await gone(QUESTION);
    if ((await service.requests(CONFIRM)).length > 0) throw new Error('A "no" was noted as a "yes"');

    await open(wine);
    await see(QUESTION);
    await page.getByText('Да', {exact: true}).click();
    await page.getByTestId('ProductsList').filter({visible: true}).waitFor();
    if ((await service.requests(CONFIRM)).length !== 1) throw new Error('The "yes" was not noted once');

    // It counts for this device from then on.
    await open(wine);
    await page.getByTestId('ProductsList').filter({visible: true}).waitFor();
    await gone(QUESTION);
  },
);
