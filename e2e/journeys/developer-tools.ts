import {journey} from '../journey';
import {loadBuild} from '../server';

journey('customers have no developer tools', async ({open, page, see, allowErrors}) => {
  // An address that the app doesn't know may be a link: the service is asked.
  allowErrors(/Failed to load resource/);
  await open('/debug');
  await see('Профиль');
  if (new URL(page.url()).pathname === '/debug') throw new Error('The panel can be opened by its address');
  for (const [file, content] of await loadBuild())
    if (/smodule-bug-reporter|fmodule-debug-panel\/ab/.test(content.toString()))
      throw new Error(`The tools are in ${file}`);
});
