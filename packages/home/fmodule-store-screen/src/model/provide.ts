import {userFeedbackService} from '@lmco/smodule-user-feedback';
import {dependencies} from '@lmco/utils-views';
import {createMainStoreStackModule} from './model';

declare module '@lmco/utils-views' {
  interface Dependencies {
    readonly mainStoreStackModule: ReturnType<typeof createMainStoreStackModule>;
  }
}

dependencies.register('mainStoreStackModule', () => createMainStoreStackModule({userFeedbackService}));
