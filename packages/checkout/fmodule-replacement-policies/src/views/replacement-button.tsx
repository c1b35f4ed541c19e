import type {StateProvider} from '@lmco/core-runtime';
import {useSpawnWithToRoute} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {LabeledValue, Typography} from '@lmco/dsgn-sstm/views';
import {getCurrentOrderFromStateProvider} from '@lmco/smodule-current-order';
import {getFormFieldValueFromStateProvider} from '@lmco/smodule-form';
import {memo, useCallback} from 'react';
import {FORM_FIELD} from '../ids';
import {makeReplacementButtonPressedMsg} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {selectChosenReplacementPolicyInfo} from '../state';
import {t} from '../texts';

const selector = (state: State, provider: StateProvider) => {
  const {selectedPolicy, hasError} = selectChosenReplacementPolicyInfo(state, provider);
  const id = getFormFieldValueFromStateProvider(state.data.formInstanceId, provider, FORM_FIELD);
  // The order has the text of its own policy before the list of policies is loaded.
  const ordered = getCurrentOrderFromStateProvider(provider)?.replacementPolicy;
  const known = ordered?.id === id ? ordered?.description : undefined;
  return {policy: selectedPolicy?.description ?? known ?? undefined, hasError};
};

type Props = {
  readonly title: string;
  readonly formInstanceId: string;
  readonly testID?: string;
};

/** The policy for products that are sold out. A press opens the other policies. */
export const ReplacementButton = memo(({title, formInstanceId, testID}: Props) => {
  const {styles} = useStyles(stylesheet);
  const [{policy, hasError}, dispatch] = useSpawnWithToRoute(moduleDefinition, selector, {formInstanceId});
  return (
    <>
      <LabeledValue
        icon={IconNames.lineReload24}
        label={title}
        value={policy}
        onPress={useCallback(() => dispatch(makeReplacementButtonPressedMsg()), [dispatch])}
        testID={testID}
      />
      {hasError ? <Typography.BodyS style={styles.error}>{t('field.choose')}</Typography.BodyS> : null}
    </>
  );
});

const stylesheet = createStyleSheet(({colors}) => ({error: {color: colors.text.textNegative}}));
