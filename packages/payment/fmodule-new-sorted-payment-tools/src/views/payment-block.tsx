import type {StateProvider} from '@lmco/core-runtime';
import {useSpawnedModule} from '@lmco/core-runtime/views';
import {isEqual} from '@lmco/core-utils';
import {applyMask, createStyleSheet, parseMask, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock, Typography} from '@lmco/dsgn-sstm/views';
import {getFormFieldFromStateProvider} from '@lmco/smodule-form';
import {isDisabled} from '@lmco/smodule-payments';
import {memo, useCallback, useMemo, useRef, useState} from 'react';
import {View} from 'react-native';
import {tCard} from '../card-texts';
import type {CarouselState} from '../carousel-state';
import {
  getPaymentsStateWithAvailabilityFromStateProvider,
  selectPaymentCarouselState,
} from '../carousel-state';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {State} from '../state';
import {t} from '../texts';
import {AllToolsDisabledNotification, GatewayNotifications, TechnicalErrorBlock} from './notices';
import {PaymentEntitiesCarousel} from './payment-entities-carousel';
import {PaymentNotes} from './payment-notes';
import {PaymentsSheet} from './payments-sheet';
import {usePaymentToolsLoadedAnalytics} from './use-payment-tools-loaded-analytics';

type BaseProps = {
  readonly state: CarouselState;
  readonly dispatch: (message: Msg) => void;
  /** The error of this field in the checkout form. */
  readonly error?: string | null | undefined;
  /** The phone number for the courier. */
  readonly contactPhone?: string;
  readonly testID?: string;
};

const makeHandlers = (dispatch: (message: Msg) => void) => ({
  update: () => dispatch(msgs.updateAfterServerErrorPressed()),
  callSupport: () => dispatch(msgs.supportButtonPressed()),
  trackError: (reason: string, text: string) => dispatch(msgs.technicalErrorShown({reason, text})),
  trackAllDisabled: (text: string) => dispatch(msgs.allToolsDisabledInfoShown(text)),
  updateCards: () => dispatch(msgs.updateAfterGatewayWarningPressed()),
  closeWarning: () => dispatch(msgs.closeGatewayWarningPressed()),
  closeRecovered: () => dispatch(msgs.closeRecoveredGatewayNotificationPressed()),
  trackGatewayNotice: (text: string) => dispatch(msgs.gatewayInfoShown(text)),
});

/** How many tools fit on the narrowest phones. If there are more, the block links to a list. */
const MAX_VISIBLE_TOOLS = 2;

export const BaseSortedPaymentEntitiesBlock = memo<BaseProps>(
  ({state, dispatch, error, contactPhone = '', testID = 'PaymentEntities'}) => {
    const {styles} = useStyles(stylesheet);
    const on = useMemo(() => makeHandlers(dispatch), [dispatch]);
    const [isSheetOpen, setSheetOpen] = useState(false);
    const close = useCallback(() => setSheetOpen(false), []);
    const {tools = [], selectedId, isLoading, isServerError, isEmptyTools} = state;

    const latest = useRef(tools);
    latest.current = tools;
    const select = useCallback(
      (id: string) => {
        const tool = latest.current.find(known => known.id === id);
        if (!tool) return;
        dispatch(
          isDisabled(tool) ? msgs.disabledPaymentToolCardPressed(tool) : msgs.paymentToolCardPressed(tool),
        );
      },
      [dispatch],
    );
    const hasTools = !isServerError && !isEmptyTools;
    const hasSheet = hasTools && !isLoading && tools.length > MAX_VISIBLE_TOOLS;
    return (
      <PageBlock
        title={t('buttonLabel')}
        link={
          hasSheet
            ? {
                title: t('all'),
                accessibilityLabel: `${t('all')}: ${tCard('paymentInstrumentButtonAccessibilityLabel')}`,
                onPress: () => setSheetOpen(true),
                testID: `${testID}_all`,
              }
            : undefined
        }
      >
        <View style={styles.content}>
          <GatewayNotifications
            isWarningShown={state.isGatewayWarningShown}
            isRecoveredShown={state.isRecoveredShown}
            onUpdatePress={on.updateCards}
            onWarningClose={on.closeWarning}
            onRecoveredClose={on.closeRecovered}
            onShown={on.trackGatewayNotice}
          />
          {state.areAllDisabled && <AllToolsDisabledNotification onShown={on.trackAllDisabled} />}
          <TechnicalErrorBlock
            isServerError={isServerError}
            isEmptyTools={isEmptyTools}
            onSupportPress={on.callSupport}
            onUpdatePress={on.update}
            onShown={on.trackError}
          />
          {hasTools && (
            <View style={styles.carousel}>
              <PaymentEntitiesCarousel
                data={state.tools}
                selectedId={selectedId}
                onSelect={select}
                isLoading={isLoading}
                testID={testID}
              />
            </View>
          )}
          {hasTools && !isLoading && error ? (
            <Typography.BodyS style={styles.error}>{error}</Typography.BodyS>
          ) : null}
          {hasTools ? <PaymentNotes notes={state.notes} contactPhone={contactPhone} /> : null}
        </View>
        {hasSheet && (
          <PaymentsSheet
            isVisible={isSheetOpen}
            tools={tools}
            selectedId={selectedId}
            onSelect={select}
            onClose={close}
          />
        )}
      </PageBlock>
    );
  },
);

const selectCarousel = (state: State, provider: StateProvider): CarouselState =>
  selectPaymentCarouselState(state, provider, getPaymentsStateWithAvailabilityFromStateProvider);

/** Returns the same object as long as its content doesn't change. */
const useStableValue = <T,>(value: T): T => {
  const known = useRef(value);
  if (!isEqual(known.current, value)) known.current = value;
  return known.current;
};

type BlockProps = Omit<BaseProps, 'state' | 'dispatch'> & {
  readonly instanceID: string;
  /** The time slots may still change which tools are available. */
  readonly isSlotsLoading?: boolean;
};

export const SortedPaymentEntitiesBlock = memo<BlockProps>(({instanceID, isSlotsLoading, ...props}) => {
  const [selected, dispatch] = useSpawnedModule<State, Msg, CarouselState>(instanceID, selectCarousel);
  const state = useStableValue(selected);
  usePaymentToolsLoadedAnalytics({
    stateType: state.type,
    isPaymentToolsAvailabilityInfoLoading: state.isPaymentToolsAvailabilityInfoLoading,
    isSlotsLoading,
    dispatch,
  });
  return <BaseSortedPaymentEntitiesBlock {...props} state={state} dispatch={dispatch} />;
});

const PHONE = parseMask('+7 [900] [000]-[00]-[00]');
const PHONE_DIGITS = 10;

/**
 * Returns an incomplete phone number as empty, because otherwise each typed digit would re-render the block.
 */
const readWholePhone = (typed: string | null | undefined): string => {
  const {text, extracted} = applyMask(PHONE, typed ?? '');
  return extracted.length === PHONE_DIGITS ? text : '';
};

type PaymentBlockProps = {
  readonly instanceID: string;
  readonly formInstanceId: string;
  readonly isSlotsLoading?: boolean;
};

/** The payment block of the checkout: a separate card, and a field of the form. */
export const PaymentBlock = memo<PaymentBlockProps>(({instanceID, formInstanceId, isSlotsLoading}) => {
  const selectError = useCallback(
    (_: State, provider: StateProvider) => {
      const field = getFormFieldFromStateProvider(formInstanceId, provider, 'paymentTool');
      return field && !field.isValid ? field.errorMsg : null;
    },
    [formInstanceId],
  );
  const selectPhone = useCallback(
    (_: State, provider: StateProvider) =>
      readWholePhone(getFormFieldFromStateProvider<string>(formInstanceId, provider, 'phone')?.value),
    [formInstanceId],
  );
  const [error] = useSpawnedModule<State, Msg, string | null>(instanceID, selectError);
  const [contactPhone] = useSpawnedModule<State, Msg, string>(instanceID, selectPhone);
  return (
    <SortedPaymentEntitiesBlock
      instanceID={instanceID}
      isSlotsLoading={isSlotsLoading}
      error={error}
      contactPhone={contactPhone}
    />
  );
});

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  content: {gap: paddings.x6},
  // Up to the edges of the screen, because the row scrolls below them.
  carousel: {marginHorizontal: -paddings.x8},
  error: {color: colors.text.textNegative},
}));
