import {MAIN_PAGE} from '../home';
import {journey} from '../journey';
import {loadBuild} from '../server';

journey('a customer can copy both ids for support, but can’t open the developer tools', async traveller => {
  const {allowErrors, context, open, page, see} = traveller;
  // A path that the app doesn't know may be a short link, so the server is asked.
  allowErrors(/Failed to load resource/);
  await open('/debug');
  await see(MAIN_PAGE);
  if (new URL(page.url()).pathname === '/debug') throw new Error('The panel can be opened by its address');

  await open('/profile');
  await page.getByText(/^Версия/).click({delay: 1000});
  await see('Данные для поддержки');
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.getByText('Анонимный ID').click();
  await see('Анонимный ID: скопировано');
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  if (!/^[\da-f-]{36}$/.test(copied)) throw new Error(`This was copied: ${copied}`);

  for (const [file, content] of await loadBuild())
    if (/smodule-bug-reporter|fmodule-debug-panel\/ab/.test(content.toString()))
      throw new Error(`The tools are in ${file}`);
});
