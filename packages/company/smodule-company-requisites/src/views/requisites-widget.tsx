import {useSpawnedModule} from '@lmco/core-runtime/views';
import {isEqual} from '@lmco/core-utils';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, ButtonDefault, Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {useInstanceOfRoute} from '@lmco/smodule-navigation/views';
import {useMemo, useRef} from 'react';
import type {Flags} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {t} from '../texts';
import {
  FullVatAvailableText,
  RequisitesDescription,
  RequisitesPlug,
  RequisitesSkeleton,
  SwitchRequisitesRequired,
  WidgetWrapper,
} from './parts';
import type {EmptyReason, WidgetState} from './selectors';
import {getWidgetState} from './selectors';

const ID = 'B2BRequisites';

const makeHandlers = (dispatch: (message: Msg) => void) => ({
  reload: () => dispatch(msgs.reload()),
  choose: () => dispatch(msgs.openRequisitesSelection()),
  add: () => dispatch(msgs.openCreateRequisites()),
  connect: () => dispatch(msgs.connectEdm()),
  switchDocuments: () => dispatch(msgs.openSwitchNeedDocuments()),
  trackVatShown: () => dispatch(msgs.fullVatAvailableMessageShown()),
});
type Handlers = ReturnType<typeof makeHandlers>;

const EmptyBlock = ({reason, on}: {readonly reason: EmptyReason; readonly on: Handlers}) => {
  const action = {
    empty: {title: t('widget.add'), onPress: on.add},
    onlyWithEdm: {title: t('widget.connectEdm'), onPress: on.connect},
    choosePayment: null,
    noInvoice: null,
  }[reason];
  return (
    <RequisitesPlug message={t(`widget.${reason}`)} testID={`${ID}_plug`}>
      {action ? (
        <ButtonDefault size="m" buttonStyle="secondary" {...action} prefixTestID={`${ID}_${reason}`} />
      ) : null}
    </RequisitesPlug>
  );
};

type ReadyProps = {readonly state: Extract<WidgetState, {type: 'READY'}>; readonly on: Handlers};

const Ready = ({state, on}: ReadyProps) => {
  const {styles, theme} = useStyles(stylesheet);
  const {requisites, isDocumentsRequired, isDisableLxFFEnabled} = state;
  return (
    <>
      {requisites ? (
        <PressArea
          role="button"
          aria-label={t('accessibility.change', {name: requisites.name})}
          onPress={on.choose}
          style={({pressed}) => [styles.preview, pressed && styles.pressed]}
          testID={`${ID}_preview`}
        >
          <RequisitesDescription requisites={requisites} />
          <Icon name={IconNames.chevronsChevronRight16} size={16} color={theme.colors.text.textTertiary} />
        </PressArea>
      ) : (
        <ButtonDefault
          size="l"
          buttonStyle="secondary"
          title={t('selectRequisites.title')}
          onPress={on.choose}
          prefixTestID={`${ID}_choose`}
        />
      )}
      <SwitchRequisitesRequired
        isRequired={isDocumentsRequired}
        isDisableLxFFEnabled={isDisableLxFFEnabled}
        onPress={on.switchDocuments}
        testID={ID}
      />
      {state.isFullVatAvailable ? (
        <FullVatAvailableText sendFullVatAvailableShownAnalytics={on.trackVatShown} testID={`${ID}_vat`} />
      ) : null}
    </>
  );
};

/** Returns the previous object as long as the new one is equal, to avoid re-renders. */
const useStableValue = <T,>(value: T): T => {
  const known = useRef(value);
  if (!isEqual(known.current, value)) known.current = value;
  return known.current;
};

/** Shows the requisites for the documents of a company's order, and whether the company wants documents. */
export const RequisitesWidget = ({formId}: {readonly formId: string}) => {
  const {styles} = useStyles(stylesheet);
  const flags = useMemo((): Flags => ({formId}), [formId]);
  const id = useInstanceOfRoute(moduleDefinition, flags);
  const [selected, dispatch] = useSpawnedModule<State, Msg, WidgetState>(id, getWidgetState);
  const state = useStableValue(selected);
  const on = useMemo(() => makeHandlers(dispatch), [dispatch]);
  if (!state || state.type === 'HIDDEN') return null;
  const hasError = 'hasError' in state && state.hasError;
  // The texts of the other reasons already say what to do.
  const error = state.type === 'READY' ? t('widget.error') : t('widget.errorEmpty');
  const isErrorShown =
    hasError && (state.type === 'READY' || (state.type === 'PLUG' && state.reason === 'empty'));
  return (
    <WidgetWrapper isError={hasError} testID={ID}>
      {isErrorShown ? (
        <Typography.BodyS style={styles.error} role="alert">
          {error}
        </Typography.BodyS>
      ) : null}
      {state.type === 'LOADING' ? <RequisitesSkeleton testID={`${ID}_skeleton`} /> : null}
      {state.type === 'FAILED' ? <BlockNotice text={t('widget.failed')} onPress={on.reload} /> : null}
      {state.type === 'PLUG' ? <EmptyBlock reason={state.reason} on={on} /> : null}
      {state.type === 'READY' ? <Ready state={state} on={on} /> : null}
    </WidgetWrapper>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  preview: {
    ...components.rowAI,
    gap: paddings.x6,
    padding: paddings.x6,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  pressed: {opacity: 0.6},
  error: {color: colors.text.textNegative},
}));
