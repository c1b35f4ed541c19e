import {useSpawnedModule} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ModalContainer} from '@lmco/dsgn-sstm/views';
import {SomethingWentWrongWrapper} from '@lmco/fmodule-checkout-components/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useCallback, useEffect} from 'react';
import {ScrollView, View} from 'react-native';
import {MODAL_REPLACEMENT_POLICIES} from '../ids';
import type {Msg} from '../messages';
import {goBackMsg, makeModalOpenedMsg, makeReloadPressedMsg, makeValueSelectedMsg} from '../messages';
import type {ReplacementPolicy} from '../server';
import {type State, selectChosenReplacementPolicyInfo} from '../state';
import {t} from '../texts';
import {HeaderText} from './header-text';
import {ReplacementPoliciesSkeleton} from './replacement-policies-skeleton';
import {ReplacementPolicyLine} from './replacement-policy-line';

export {t} from '../texts';

type Props = ScreenProps<ScreenParams<typeof MODAL_REPLACEMENT_POLICIES>>;

/** Asks what to do if a product is sold out. A press selects an answer and closes the bottom sheet. */
export const ModalReplacementPolicies = ({route}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {instanceID} = route.params;
  const [state, dispatch] = useSpawnedModule<State, Msg>(instanceID);
  const [chosenId] = useSpawnedModule<State, Msg, number | undefined>(
    instanceID,
    (shown, provider) => selectChosenReplacementPolicyInfo(shown, provider).selectedPolicy?.id,
  );
  useEffect(() => dispatch(makeModalOpenedMsg()), [dispatch]);
  const select = useCallback(
    (policy: ReplacementPolicy) => dispatch(makeValueSelectedMsg(policy)),
    [dispatch],
  );
  const close = () => dispatch(goBackMsg);
  const policies = state.type === 'Ready' ? state.data.replacementPolicies : [];
  return (
    <ModalContainer
      onOverlayPress={close}
      isRoundedTopAndroid
      prefixTestID={MODAL_REPLACEMENT_POLICIES}
      modalHeader={{
        type: 'BottomSheetHeader',
        title: t('modal.title'),
        hasCloseButton: true,
        onClosePress: close,
      }}
    >
      <ScrollView style={styles.list}>
        <SomethingWentWrongWrapper
          isError={state.type === 'Error'}
          onRefresh={() => dispatch(makeReloadPressedMsg())}
          testID={MODAL_REPLACEMENT_POLICIES}
        >
          {state.type === 'Ready' ? (
            <>
              <HeaderText />
              <View role="radiogroup" aria-label={t('modal.title')}>
                {policies.map((policy, index) => (
                  <ReplacementPolicyLine
                    key={policy.id}
                    value={policy}
                    checked={policy.id === chosenId}
                    isLast={index === policies.length - 1}
                    onPress={select}
                    testID={MODAL_REPLACEMENT_POLICIES}
                  />
                ))}
              </View>
            </>
          ) : (
            <ReplacementPoliciesSkeleton />
          )}
        </SomethingWentWrongWrapper>
      </ScrollView>
    </ModalContainer>
  );
};

const stylesheet = createStyleSheet({list: {flexGrow: 0}});
