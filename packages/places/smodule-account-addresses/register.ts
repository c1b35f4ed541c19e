import {regModuleLoader, waitUntil} from '@lmco/core-runtime';
import {compatApi} from '@lmco/smodule-auth';
import {regSavedAddresses} from '@lmco/smodule-startup';
import {accountAddresses, moduleId} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));

regSavedAddresses(async () => {
  const [, handle] = await accountAddresses.spawn();
  // Right after signing in, the module may not know about it yet.
  const {data} = await waitUntil(
    handle,
    ({type, data: {hasListFailed}}) =>
      type === 'READY' || type === 'SAVING' || hasListFailed || !compatApi.isAuthorized(),
  );
  return 'addressList' in data && data.addressList.length > 0;
});
