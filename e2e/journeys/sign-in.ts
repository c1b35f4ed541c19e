import {journey} from '../journey';

/** Where the app sends a guest who must sign in. */
const SIGN_IN = '/referral/from_benefits_shelf';
const PHONE = '9161234567';

journey(
  'a customer signs in by phone, stays signed in, and nobody else learns how',
  async ({page, service, open, see, allowErrors}) => {
    const printed: string[] = [];
    page.on('console', message => printed.push(message.text()));
    const typeCode = (code: string) => page.keyboard.type(code);
    allowErrors(/422/);

    await open(SIGN_IN);
    await page.getByText('Войти по номеру телефона').click();
    await page.getByLabel('Номер телефона').fill(PHONE);
    await page.getByText('Получить код').click();
    await see('+7 916 •••-••-67');
    const code = await service.lastSmsCode(PHONE);
    await typeCode(code === '000000' ? '000001' : '000000');
    await see('Код не подошёл');
    const signedIn = page.waitForResponse(/\/profile$/);
    await typeCode(code);
    await signedIn;
    await page.getByText('Введите код из СМС').waitFor({state: 'detached'});

    const stillSignedIn = page.waitForResponse(/\/profile$/);
    await page.reload();
    await stillSignedIn;
    const profiles = await service.requests('GET /profile');
    const tokens = new Set(profiles.map(({headers}) => headers.authorization));
    if (tokens.size !== 1 || profiles.length < 2 || profiles.some(({status}) => status !== 200)) {
      throw new Error(`The profile was asked for with ${tokens.size} tokens, ${profiles.length} times`);
    }

    const [authorization] = tokens;
    const token = String(authorization).replace('Token token=', '');
    const left = {
      console: printed,
      storage: await page.evaluate(() => ({...localStorage, ...sessionStorage})),
      requests: (await service.requests()).map(({path, query, headers, body}) => ({
        path,
        query,
        headers: {...headers, authorization: undefined},
        // The service itself must learn the code.
        body: path === '/sessions' ? undefined : body,
      })),
    };
    for (const [place, text] of Object.entries(left).map(([name, value]) => [name, JSON.stringify(value)])) {
      for (const [secret, value] of Object.entries({token, code, phone: PHONE})) {
        if (text!.includes(value)) throw new Error(`The ${secret} can be read in: ${place}`);
      }
    }
  },
);

journey(
  'signing in goes on after the service has failed',
  async ({page, service, open, see, allowErrors}) => {
    allowErrors(/Failed to load resource/);
    await open(SIGN_IN);
    await page.getByText('Войти по номеру телефона').click();
    await page.getByLabel('Номер телефона').fill(PHONE);
    await service.unreachable('POST /phone_confirmations');
    await page.getByText('Получить код').click();
    await see('Нет соединения с интернетом');
    await service.clearFaults();
    await service.slow('POST /phone_confirmations', 1000, {times: 1});
    await page.getByText('Получить код').click();
    await see('Введите код из СМС');

    await service.fail('POST /sessions', 503, undefined, {times: 1});
    await page.keyboard.type(await service.lastSmsCode(PHONE));
    await page.getByText('Проверить код ещё раз').click();
    await see('Открыть профиль');
  },
);
