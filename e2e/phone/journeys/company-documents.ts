import {setTimeout as sleep} from 'node:timers/promises';
import {customers} from '../../../service/world/customers';
import {signInByPhone} from '../../customer';
import {journey} from '../journey';

journey(
  'a customer downloads a company’s report, and the share sheet gets the whole file',
  async customer => {
    const {start, tap, see, gone, service} = customer;
    const {device} = await start({link: 'lumeco://profile'});
    await signInByPhone(customer, customers.company.phone);
    await tap('Переключиться на компанию');
    await tap('ООО «Ровный горизонт»');
    await tap('Документы и акты');
    await tap('Заказанные документы');
    await service.unreachable('GET /b2b/companies/*/document_requests/*/file');
    await tap('Скачать');
    await see('Не удалось загрузить файл — попробуйте снова');
    await service.clearFaults();
    await gone('Не удалось загрузить файл — попробуйте снова');
    await tap('Скачать');
    while (device.shared.length === 0) await sleep(50);
    const [address = ''] = device.shared;
    const report = device.files.get(address)?.toString('latin1') ?? '';
    if (!report.startsWith('%PDF') || !report.trimEnd().endsWith('%%EOF'))
      throw new Error(`The shared file is not a complete PDF: ${address}`);
    if (!address.endsWith('.pdf'))
      throw new Error(`The shared file has no ending ".pdf", so the phone can't open it: ${address}`);
  },
);
