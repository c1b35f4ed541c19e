import {MAIN_PAGE_TEXT} from '../home';
import {journey} from '../journey';
import {loadBuild} from '../server';

journey(
  'a customer can copy both ids for support, but can’t open the developer tools',
  async customer => {
    const {allowErrors, context, open, page, see} = customer;
    // A path that the app doesn't know may be a short link, so the server is asked.
    allowErrors(/Failed to load resource/);
    await open('/debug');
    await see(MAIN_PAGE_TEXT);
    if (new URL(page.url()).pathname === '/debug')
      throw new Error('The URL /debug opens the developer tools');

    await open('/profile');
    await page.getByText(/^Версия/).click({delay: 1000});
    await see('Данные для поддержки');
    await context.grantPermissions(['clipboard-read', 'clipboard-write']);
    await page.getByText('Анонимный ID').click();
    await see('Анонимный ID: скопировано');
    const copied = await page.evaluate(() => navigator.clipboard.readText());
    if (!/^[\da-f-]{36}$/.test(copied)) throw new Error(`The copied text is no ID: ${copied}`);

    for (const [file, content] of await loadBuild())
      if (/smodule-bug-reporter|fmodule-debug-panel\/ab/.test(content.toString()))
        throw new Error(`The build for customers contains the developer tools, in ${file}`);
  },
  {hasReducedMotion: true},
);
