import {runDuringRender, useBaseModule, useDisposeWithRoute, useSignal} from '@lmco/core-runtime/views';
import type {DAAS_V2_CLAIM_INFO} from '@lmco/smodule-daas-select-address';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useMemo, useState} from 'react';
import {ClaimInfoModule} from '../claim-info-module';
import {getData} from '../state';
import {t} from '../texts';
import {ClaimPage} from './claim-page';
import {Header} from './header';
import type {ClaimHandlers, PageTexts} from './types';

export {tPage} from '../texts';

const texts: PageTexts = {
  details: t('labels.claimDetails'),
  deliveryCost: t('labels.deliveryCost'),
  sender: t('labels.sender'),
  receiver: t('labels.recepient'),
  name: t('labels.name'),
  phone: t('labels.phone'),
  address: t('labels.address'),
  comment: t('labels.comment'),
  callPerformer: t('buttons.callPerformer'),
  share: t('buttons.share'),
  repeat: t('buttons.repeat'),
  cancel: t('buttons.cancel'),
  formatPrice: price => t('deliveryPrice', {price}),
};

export const DaasV2ClaimInfoScreen = ({
  route: {params},
}: ScreenProps<ScreenParams<typeof DAAS_V2_CLAIM_INFO>>) => {
  const [started] = useState(() => runDuringRender(() => new ClaimInfoModule(params)));
  const module = useBaseModule(started);
  useDisposeWithRoute(module.id);
  const {state} = useSignal(module.state);
  const handlers = useMemo(
    (): ClaimHandlers => ({
      close: module.handleClose,
      reload: module.handleRefresh,
      callPerformer: module.handleCallPerformer,
      share: module.handleShare,
      repeat: module.handleRepeatClaim,
      cancel: module.handleCancelClaim,
      confirmCancel: module.confirmCancellation,
      dismissCancel: module.dismissCancellation,
      copyNumber: module.handleClaimNumberPress,
      comment: module.handleComment,
      cover: module.handleCover,
    }),
    [module],
  );
  const timer = getData(state)?.timer;
  return (
    <ClaimPage
      instanceId={module.id}
      state={state}
      texts={texts}
      handlers={handlers}
      header={
        <Header timer={timer && timer.status !== 'off' ? timer : null} onClosePress={module.handleClose} />
      }
    />
  );
};
