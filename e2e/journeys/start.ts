import type {ServiceControl} from '../control';
import {MAIN_PAGE} from '../home';
import {journey} from '../journey';

journey('the app starts, and later it also starts without its flags and configuration', async traveller => {
  const {open, page, see, service, allowErrors} = traveller;
  allowErrors(/Failed to load resource/);
  await open();
  await see(MAIN_PAGE);
  await page.getByRole('button', {name: 'Профиль'}).waitFor();
  const isKept = () =>
    ['feature-flags', 'app-config'].every(name => localStorage.getItem(`@lumeco/${name}/kept`));
  await page.waitForFunction(isKept);
  await service.fail('GET /ab/*', 503);
  await service.nonsense('GET /configuration', 'shape');
  await open();
  await see(MAIN_PAGE);
});

const WITHOUT_SERVICE = 'without the service';

const failures: Readonly<Record<string, (service: ServiceControl) => Promise<void>>> = {
  [WITHOUT_SERVICE]: service => service.unreachable('*'),
  'with a broken configuration': service => service.nonsense('GET /configuration', 'shape'),
  'on a connection where nothing comes': service => service.hang('GET /configuration'),
};

for (const [when, fail] of Object.entries(failures)) {
  journey(`a customer can retry a start ${when}, and the link is kept`, async traveller => {
    const {open, page, see, service, allowErrors} = traveller;
    allowErrors(/Failed to load resource|couldn't (get appConfig|make feature flags)/);
    await fail(service);
    await open('/s/friends');
    const again = page.getByRole('button', {name: 'Обновить', disabled: false});
    await again.waitFor({timeout: 20_000});

    await again.click();
    await again.waitFor({state: 'hidden'});
    await again.waitFor({timeout: 20_000});

    await service.clearFaults();
    await service.slow('*', 700);
    // If only the network was missing, the app starts by itself.
    if (when !== WITHOUT_SERVICE) await again.click();
    await see('Войдите, чтобы пригласить друзей');
    await page.goBack();
    await see(MAIN_PAGE);
  });
}
