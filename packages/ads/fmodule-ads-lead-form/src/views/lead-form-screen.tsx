import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {
  BlockNotice,
  ButtonDefault,
  type ButtonDefaultProps,
  FImage,
  Loader,
  LockWhileSaving,
  ModalCardContent,
  type ModalCardContentProps,
  ModalContainer,
  Typography,
  usePicture,
} from '@lmco/dsgn-sstm/views';
import {AdsMarker} from '@lmco/fmodule-ads-banners/views';
import {
  ScrollToFieldProvider,
  useScrollHandler,
  useScrollProviderRef,
  useScrollToField,
} from '@lmco/smodule-form/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute, useUnsavedStateWarning} from '@lmco/smodule-navigation/views';
import {useEffect} from 'react';
import {ScrollView, View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {LeadForm} from '../server';
import type {FilledForm, State} from '../state';
import {hasUnsentAnswers} from '../state';
import {t} from '../texts';
import {Consents} from './consents';
import {QuestionsListItem} from './question';

export {t} from '../texts';

type Dispatch = (message: Msg) => void;

/** The advertiser's image and logo, and what the form is about. */
const Advertiser = ({form: {logo, image, title, subtitle}}: {readonly form: LeadForm}) => {
  const {styles} = useStyles(stylesheet);
  const picture = usePicture(image.fullUrl);
  const emblem = usePicture(logo.fullUrl);
  return (
    <>
      <View style={styles.picture}>
        <FImage source={picture} resizeMode="cover" style={styles.whole} />
        <FImage source={emblem} resizeMode="cover" style={styles.emblem} />
        <AdsMarker testID="LeadAds" />
      </View>
      <View style={styles.texts}>
        <Typography.H3Bold accessibilityRole="header">{title}</Typography.H3Bold>
        <Typography.BodyM style={styles.quiet}>{subtitle}</Typography.BodyM>
      </View>
    </>
  );
};

type FormProps = {readonly filled: FilledForm; readonly dispatch: Dispatch};

const Questions = ({filled, dispatch}: FormProps) => {
  const {styles} = useStyles(stylesheet);
  const {form, values, errors, questionIdsWithErrors, isSending} = filled;
  const scrollTo = useScrollToField();
  // Scrolls to the first error, because it is hard to find in a long form.
  useEffect(() => scrollTo(questionIdsWithErrors), [questionIdsWithErrors, scrollTo]);
  let place = 0;
  return (
    <ScrollView
      ref={useScrollProviderRef()}
      onScroll={useScrollHandler()}
      scrollEventThrottle={16}
      style={styles.form}
      contentContainerStyle={styles.content}
      testID="LeadForm"
    >
      <Advertiser form={form} />
      <LockWhileSaving isSaving={isSending}>
        {form.sections.map(section => (
          <View key={section.id} style={styles.section}>
            <Typography.H4Bold accessibilityRole="header">{section.title}</Typography.H4Bold>
            {section.questions.map(question => (
              <QuestionsListItem
                key={question.id}
                question={question}
                place={place++}
                value={values[question.id]}
                error={errors[question.id]}
                dispatch={dispatch}
              />
            ))}
          </View>
        ))}
        <Consents filled={filled} dispatch={dispatch} />
      </LockWhileSaving>
      <ButtonDefault
        size="xl"
        title={t('submitButtonText')}
        isLoading={isSending}
        onPress={() => dispatch(msgs.SEND_FORM())}
        prefixTestID="LeadSend"
      />
    </ScrollView>
  );
};

type NewsProps = Pick<ModalCardContentProps, 'title' | 'description'> & {readonly button: ButtonDefaultProps};

/** Shown in place of the form, with a single button. */
const MessageCard = ({button, ...texts}: NewsProps) => (
  <ModalCardContent {...texts} buttons={[{key: 'only', type: 'default', ...button}]} />
);

const Content = ({state, dispatch}: {readonly state: State; readonly dispatch: Dispatch}) => {
  const {styles} = useStyles(stylesheet);
  switch (state.type) {
    case 'LOADING':
      return (
        <View style={styles.waiting}>
          <Loader size="m" />
        </View>
      );
    case 'LOADING_ERROR':
      return (
        <View style={styles.waiting}>
          <BlockNotice
            text={t('loadingError')}
            onPress={() => dispatch(msgs.REQUEST_ADS_LEAD_FORM())}
            testID="LeadFailed"
          />
        </View>
      );
    case 'OVER':
      return (
        <MessageCard
          title={t('over.title')}
          description={t('over.subtitle')}
          button={{
            title: t('close'),
            onPress: () => dispatch(msgs.ADS_LEAD_FORM_CLOSED()),
            prefixTestID: 'LeadOver',
          }}
        />
      );
    case 'READY':
      return (
        <ScrollToFieldProvider>
          <Questions filled={state.data} dispatch={dispatch} />
        </ScrollToFieldProvider>
      );
    case 'FORM_SENT_ERROR':
      return (
        <MessageCard
          title={t('retryScreen.title')}
          description={t('retryScreen.subtitle')}
          button={{
            title: t('retryScreen.buttonText'),
            isLoading: state.data.isSending,
            onPress: () => dispatch(msgs.SEND_FORM()),
            prefixTestID: 'LeadRetry',
          }}
        />
      );
    case 'FORM_SENT_SUCCESSFULLY': {
      const {title, subtitle, buttonText, buttonUrl} = state.data;
      return (
        <MessageCard
          title={title}
          description={subtitle}
          button={{
            title: buttonText || t('close'),
            onPress: () => {
              dispatch(msgs.linkPressed({url: buttonUrl}));
              dispatch(msgs.ADS_LEAD_FORM_CLOSED());
            },
            prefixTestID: 'LeadDone',
          }}
        />
      );
    }
  }
};

/**
 * A form with an advertiser's questions. Only what the customer enters is sent, and only when they press the
 * button.
 */
const AdsLeadForm = ({state, dispatch, instanceID}: BoundScreenProps<State, Msg>) => {
  useUnsavedStateWarning(instanceID, hasUnsentAnswers);
  const isShown = state.type === 'READY';
  useEffect(() => {
    if (isShown) dispatch(msgs.ADS_LEAD_FORM_VIEWED());
  }, [isShown, dispatch]);
  const close = () => dispatch(msgs.ADS_LEAD_FORM_CLOSED());
  return (
    <ModalContainer
      onOverlayPress={close}
      isRoundedTopAndroid
      modalHeader={{type: 'BottomSheetHeader', hasCloseButton: true, onClosePress: close}}
      prefixTestID="AdsLeadForm"
    >
      <Content state={state} dispatch={dispatch} />
    </ModalContainer>
  );
};

export const AdsLeadFormScreen = connectToRoute(moduleDefinition, AdsLeadForm);

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  waiting: {justifyContent: 'center', minHeight: 240, padding: paddings.x8},
  form: {flexShrink: 1},
  content: {gap: paddings.x12, paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
  picture: {
    ...components.hidden,
    height: 140,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  whole: {width: '100%', height: '100%'},
  emblem: {
    position: 'absolute',
    left: paddings.x6,
    bottom: paddings.x6,
    width: 48,
    height: 48,
    borderRadius: roundings.x6,
  },
  texts: {gap: paddings.x2},
  quiet: {color: colors.text.textSecondary},
  section: {gap: paddings.x6},
}));
