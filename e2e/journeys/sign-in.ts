import type {Page} from 'playwright-core';
import {chooseAddress} from '../home';
import {journey} from '../journey';
import {signOutFromProfile, waitForSavedSession} from '../sign-in';
import {typeText} from '../type-text';

const PHONE = '9161234567';

/** From a guest's profile to the phone field, with the double presses of an impatient customer. */
const openPhoneField = async (page: Page) => {
  await page.getByText('Войти', {exact: true}).dblclick();
  await page.getByText('Войти по номеру телефона').dblclick();
};

const requestCode = async (page: Page, phone: string) => {
  await page.getByLabel('Номер телефона').fill(phone);
  await page.keyboard.press('Enter');
};

/** Runs in the page. */
const isInKeychain = (name: string) =>
  new Promise<boolean>((resolve, reject) => {
    const opening = indexedDB.open('@lumeco/keychain');
    opening.onerror = reject;
    opening.onsuccess = () => {
      const counting = opening.result.transaction('entries').objectStore('entries').count(name);
      counting.onerror = reject;
      counting.onsuccess = () => resolve(counting.result > 0);
      opening.result.close();
    };
  });

journey(
  'a customer signs in by phone, stays signed in and signs out, leaving no secrets',
  async ({page, service, open, see, allowErrors}) => {
    const printed: string[] = [];
    page.on('console', message => printed.push(message.text()));
    const typeCode = (code: string) => typeText(page, code);
    // The page may reload before the device has deleted the session, which has already ended.
    allowErrors(/422|401/);

    await open('/profile');
    await openPhoneField(page);
    await requestCode(page, '916123');
    await see('Введите номер целиком');
    await typeText(page, '4567');
    await page.getByText('Получить код').dblclick();
    await see('+7 916 123-45-67');
    const code = await service.lastSmsCode(PHONE);
    await typeCode(code === '000000' ? '000001' : '000000');
    await see('Неверный код');
    await Promise.all([waitForSavedSession(page), typeCode(code)]);
    await see(/^Анна/);
    await page.getByText('Введите код из СМС').waitFor({state: 'detached'});

    const stillSignedIn = page.waitForResponse(/\/profile$/);
    await page.reload();
    await stillSignedIn;
    await see(/^Анна/);
    const profiles = await service.requests('GET /profile');
    const tokens = new Set(profiles.map(({headers}) => headers.authorization));
    if (tokens.size !== 1 || profiles.length < 2 || profiles.some(({status}) => status !== 200)) {
      throw new Error(
        `The profile must load with one token, at least twice and without errors. It was requested ${profiles.length} times with ${tokens.size} tokens`,
      );
    }
    const codeRequests = await service.requests('POST /phone_confirmations');
    if (codeRequests.length !== 1)
      throw new Error(`${codeRequests.length} codes were requested instead of one`);

    await signOutFromProfile({page, see});
    await page.reload();
    await see('Куда доставить?');

    const [authorization] = tokens;
    const token = String(authorization).replace('Token token=', '');
    const readableData = {
      console: printed,
      storage: await page.evaluate(() => ({...localStorage, ...sessionStorage})),
      requests: (await service.requests()).map(({path, query, headers, body}) => ({
        path,
        query,
        headers: {...headers, authorization: undefined},
        // This request must contain the code.
        body: path === '/sessions' ? undefined : body,
      })),
    };
    for (const [place, text] of Object.entries(readableData).map(([name, value]) => [
      name,
      JSON.stringify(value),
    ])) {
      for (const [secret, value] of Object.entries({token, code, phone: PHONE})) {
        if (text!.includes(value)) throw new Error(`The ${secret} can be read in: ${place}`);
      }
    }
  },
);

journey(
  'a customer can finish signing in after an error or after closing the form',
  async ({page, service, open, see}) => {
    await open('/profile');
    await openPhoneField(page);
    await service.unreachable('POST /phone_confirmations');
    await requestCode(page, PHONE);
    await see('Нет соединения с интернетом');
    await service.clearFaults();
    await service.delayRequest('POST /phone_confirmations', 1000, {times: 1});
    await page.getByText('Получить код').click();
    await see('Введите код из СМС');

    await page.getByLabel('Закрыть').last().click();
    await page.getByText('Введите код из СМС').waitFor({state: 'detached'});
    await openPhoneField(page);
    // The server doesn't send another code so soon.
    await page.getByText('Получить код').click();
    await see('Введите код из СМС');

    await service.fail('POST /sessions', 503, undefined, {times: 1});
    await typeText(page, await service.lastSmsCode(PHONE));
    await page.getByText('Проверить код ещё раз').click();
    await see(/^Анна/);
  },
);

journey('a customer who goes back before the code is sent stays there, and can return', async customer => {
  const {page, service, open, see, allowErrors} = customer;
  // The server doesn't send another code so soon.
  allowErrors(/429/);
  await open('/profile');
  await openPhoneField(page);
  await service.hold('POST /phone_confirmations');
  await requestCode(page, PHONE);
  while ((await service.requests('POST /phone_confirmations')).length === 0) await page.waitForTimeout(20);
  await page.goBack();
  await see('Войти по номеру телефона');
  await service.clearFaults();
  await page.waitForTimeout(1000);
  if (await page.getByText('Введите код из СМС').isVisible()) throw new Error('The code screen has opened');
  await page.getByText('Войти по номеру телефона').click();
  await page.getByText('Получить код').click();
  await see('Введите код из СМС');
});

journey('a customer can enter a code from a text message, even if responses are lost', async customer => {
  const {page, service, open, see, allowErrors} = customer;
  allowErrors(/Failed to load resource/);
  await open('/profile');
  await openPhoneField(page);
  await page.getByLabel('Номер телефона').focus();
  await page.keyboard.insertText('+49 916 1234567');
  await see('Введите номер целиком');

  // If the number belongs to another account, a new code wouldn't help.
  const humanMessage = 'Этот номер уже привязан к другому профилю';
  await service.fail('POST /sessions', 409, {errorMessages: [{humanMessage}]}, {times: 1});
  await requestCode(page, '9037654320');
  await see('Введите код из СМС');
  await typeText(page, await service.lastSmsCode('9037654320'));
  await see(humanMessage);
  await page.getByText('Введите код из СМС').waitFor({state: 'detached'});

  await page.setViewportSize({width: 320, height: 568});
  await requestCode(page, '9037654321');
  await see('Введите код из СМС');
  const cells = await page.getByTestId(/SMSCode$/).boundingBox();
  if (!cells || cells.x < 0 || cells.x + cells.width > 320)
    throw new Error("The cells of the code don't fit into a narrow window");

  await page.getByText('Изменить', {exact: true}).filter({visible: true}).click();
  await service.loseResponse('POST /phone_confirmations');
  const lost = page.waitForEvent('requestfailed', request => /phone_confirmations$/.test(request.url()));
  await requestCode(page, PHONE);
  await lost;
  await service.clearFaults();
  await page.getByText('Получить код').click();
  await see(/Новый код можно запросить через/);
  await see('+7 916 123-45-67');

  await open('/profile');
  await openPhoneField(page);
  await requestCode(page, PHONE);
  await see('Введите код из СМС');
  const code = await service.lastSmsCode(PHONE);
  await service.loseResponse('POST /sessions');
  await page.keyboard.insertText(`SMS на +7${PHONE}: ${code} — код для входа в Торвен`);
  await see('Нет соединения с интернетом');
  await service.clearFaults();
  // The lost response contained the session, so the same attempt gets it again.
  await page.getByText('Проверить код ещё раз').click();
  await see(/^Анна/);

  // If the session couldn't be ended, the app tries again later.
  await service.unreachable('DELETE /sessions/current');
  await signOutFromProfile({page, see});
  while (!(await page.evaluate(isInKeychain, '@lumeco/LeftSessions'))) await page.waitForTimeout(50);
  await service.clearFaults();
  await page.reload();
  // The old page may end the session with its last attempt. Then the new page gets a 401, or sends no
  // request.
  const isEnded = async () =>
    (await service.requests('DELETE /sessions/current')).some(({status = 0}) => [204, 401].includes(status));
  while (!(await isEnded())) await page.waitForTimeout(50);
});

journey(
  'the app opens even if the browser’s database doesn’t respond',
  async ({page, open, see}) => {
    await page.addInitScript(() => {
      localStorage.setItem('@lumeco/hasKeychain', '1');
      indexedDB.open = () => ({}) as IDBOpenDBRequest;
    });
    await open('/profile');
    await see('Войти');
  },
  {hasReducedMotion: true},
);

journey(
  'a customer signs in and out in all tabs at once, and an old session ends only itself',
  async ({page, context, service, open, see, allowErrors}) => {
    // The second customer has no orders yet.
    allowErrors(/401|404/);
    const signIn = async (phone: string) => {
      await openPhoneField(page);
      await requestCode(page, phone);
      await see('Введите код из СМС');
      await typeText(page, await service.lastSmsCode(phone));
      await see('Выйти');
    };
    await open('/profile');
    const otherTab = await context.newPage();
    await otherTab.goto('/profile');
    await otherTab.getByText('Войти', {exact: true}).waitFor();
    await signIn(PHONE);
    // The other tab closes the form with the customer's data, and stays on the profile.
    await otherTab.getByText(/^Анна/).click();
    await otherTab.getByLabel('Фамилия').waitFor();
    // In an older browser a tab gets no messages from the others.
    const tabOfOlderBrowser = await context.newPage();
    await tabOfOlderBrowser.addInitScript({content: 'delete globalThis.BroadcastChannel'});
    await tabOfOlderBrowser.goto('/profile');
    await tabOfOlderBrowser.getByText(/^Анна/).waitFor();
    // The tab notices the end of the session at its next request, and shows the message only for a short
    // time.
    const messageShown = tabOfOlderBrowser
      .getByText(/^Сеанс закончился/)
      .first()
      .waitFor({timeout: 60_000});
    // Awaited below. Until then, a failure must not end the whole run.
    messageShown.catch(() => undefined);
    await signOutFromProfile({page, see});
    await signIn('9031234567');
    await otherTab.getByText('+7 903 123-45-67').waitFor();

    await tabOfOlderBrowser.bringToFront();
    await messageShown;
    // The data of the customer is deleted together with the session.
    await tabOfOlderBrowser.getByRole('button', {name: /^Изменить адрес:/}).click();
    await tabOfOlderBrowser.getByText('Заказы', {exact: true}).waitFor({state: 'detached'});
    await page.reload();
    // The older tab may have deleted the address too, and this customer has no other.
    const phone = page.getByText('+7 903 123-45-67').filter({visible: true});
    const question = page.getByText('Куда доставить?');
    await phone.or(question).first().waitFor();
    if (await question.isVisible()) await chooseAddress(page);
    await phone.first().waitFor();
  },
  {hasReducedMotion: true},
);
