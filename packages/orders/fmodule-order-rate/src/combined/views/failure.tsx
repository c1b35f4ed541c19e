import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {EIllustrations} from '@lmco/dsgn-sstm';
import {ListEmpty} from '@lmco/dsgn-sstm/views';
import {DefaultErrorContent} from '@lmco/fmodule-error-content/views';
import {selectIsAuthorizedFromStateProvider} from '@lmco/smodule-auth';
import {useEffect} from 'react';
import {COMBINED_ORDER_RATE_SCREEN} from '../../ids';
import {t} from '../../texts';
import type {CombinedMsg} from '../messages';
import {orderRateScreenMsgs as msgs} from '../messages';
import type {RateScreenState} from '../state';

type Props = {
  readonly screen: Extract<RateScreenState, {type: 'Error'}>;
  readonly dispatch: (message: CombinedMsg) => void;
};

const authorization = createMemo(() => selectIsAuthorizedFromStateProvider(stateProvider));

const GuestNotice = ({dispatch}: Pick<Props, 'dispatch'>) => {
  const isAuthorized = useSignal(authorization).state;
  useEffect(() => {
    if (isAuthorized) dispatch(msgs.reload());
  }, [isAuthorized, dispatch]);
  return (
    <ListEmpty
      emptyImage={EIllustrations.IllustrationRedesignZeroScreenNotFound}
      title={t('guest.title')}
      description={t('guest.text')}
      buttonText={t('signIn')}
      onPress={() => dispatch(msgs.reload())}
    />
  );
};

/** Explains why there is nothing to rate, and offers a way out. */
export const Failure = ({screen: {data}, dispatch}: Props) => {
  const {reviewableResponse: answer, reason} = data;
  switch (reason) {
    case 'guest':
      return <GuestNotice dispatch={dispatch} />;
    case 'unavailable':
      return (
        <ListEmpty
          emptyImage={EIllustrations.IllustrationRedesignZeroScreenNotFound}
          title={t('error')}
          description={t('unavailable')}
          buttonText={t('close')}
          onPress={() => dispatch(msgs.closePressed())}
        />
      );
    default:
      return (
        <DefaultErrorContent
          error={answer?.ok === false ? answer.error : null}
          source={COMBINED_ORDER_RATE_SCREEN}
          onRefresh={() => dispatch(msgs.reload())}
        />
      );
  }
};
