import {useSpawnedModule} from '@lmco/core-runtime/views';
import {ButtonDefault} from '@lmco/dsgn-sstm/views';
import {useInstanceOfRoute} from '@lmco/smodule-navigation/views';
import type {Flags} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {getCertificateSMSButtonState} from '../state';
import {t} from '../texts';

type Props = {
  readonly state: ReturnType<typeof getCertificateSMSButtonState>;
  readonly dispatch: (message: Msg) => void;
};

export const RepeatCertificateSMSButtonComponent = ({state: {isLoading}, dispatch}: Props) => (
  <ButtonDefault
    size="l"
    buttonStyle="secondary"
    title={{text: t('button'), style: 'semibold'}}
    isLoading={isLoading}
    isDisabled={isLoading}
    onPress={() => dispatch(msgs.repeatCertificateSMSButtonPressed())}
    prefixTestID="RepeatCertificateSMS"
  />
);

/** For the screen of a company's order. */
export const RepeatCertificateSMSButton = ({flags}: {readonly flags: Flags}) => {
  const id = useInstanceOfRoute(moduleDefinition, flags);
  const [{type}, dispatch] = useSpawnedModule<State, Msg>(id);
  return (
    <RepeatCertificateSMSButtonComponent state={getCertificateSMSButtonState({type})} dispatch={dispatch} />
  );
};
