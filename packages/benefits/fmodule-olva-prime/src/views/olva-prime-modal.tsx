import {stateProvider} from '@lmco/core-runtime';
import {useComputed} from '@lmco/core-runtime/views';
import {createStyleSheet, EIllustrations, IllustrationsNames, useStyles} from '@lmco/dsgn-sstm';
import {
  Badge,
  ButtonDefault,
  Header,
  Illustration,
  ListEmptyComponent,
  PageBlock,
  Rectangle,
  Skeleton,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {Intro, OfferFrame} from '@lmco/fmodule-olva-prime-native-sale/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {isOlvaIdMissing} from '@lmco/smodule-user-info';
import {useFocusedEffect} from '@lmco/utils-views/views';
import {View} from 'react-native';
import type {OLVA_PRIME_MODAL} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {ModalContent} from '../server';
import type {State} from '../state';
import {isSubscriber} from '../state';
import {t} from '../texts';
import {InfoCard} from './info-card';

export {t} from '../texts';

type ModalProps = BoundScreenProps<State, Msg, ScreenParams<typeof OLVA_PRIME_MODAL>>;
type Props = Pick<ModalProps, 'state' | 'dispatch'>;

/** A skeleton with the same cards as the content. */
const ContentSkeleton = ({hasTerms}: {readonly hasTerms: boolean}) => {
  const {styles, theme} = useStyles(stylesheet);
  const island = {
    width: '100%',
    radius: theme.roundings.x10,
    backgroundColor: theme.colors.surface.surfacePrimary,
  } as const;
  return (
    <View style={styles.skeleton}>
      <Skeleton padding={0}>
        <Rectangle {...island} height={152} />
        {hasTerms ? <Rectangle {...island} height={128} /> : null}
        <Rectangle {...island} height={300} />
      </Skeleton>
    </View>
  );
};

/** Until when the subscription runs, its price, and what it has saved. */
const Terms = ({terms}: {readonly terms: NonNullable<ModalContent['terms']>}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PageBlock style={styles.rows} testID="OlvaPrimeModalTerms">
      {terms.map(({title, text}) => (
        <View key={title} style={styles.term} accessible>
          <Typography.BodyL style={styles.name}>{title}</Typography.BodyL>
          <Typography.BodyLBold>{text}</Typography.BodyLBold>
        </View>
      ))}
    </PageBlock>
  );
};

const OlvaPrimeOffer = ({state, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const isIdMissing = useComputed(() => isOlvaIdMissing(stateProvider), []);
  const {title = '', subtitle, blocks = [], terms = []} = state.modalData ?? {};
  const hasSubscription = isSubscriber(state);
  const buttonTextKey = isIdMissing ? 'attachBankId' : 'subscribeToOlvaPrime';
  return (
    <OfferFrame
      action={
        state.enabledPrime ? (
          <ButtonDefault
            size="xl"
            buttonStyle={hasSubscription ? 'secondary' : 'primary'}
            title={t(hasSubscription ? 'manageSubscription' : buttonTextKey)}
            prefixTestID="OlvaPrimeModal"
            onPress={() => dispatch(msgs.pressAction())}
          />
        ) : undefined
      }
    >
      <View style={styles.top}>
        <Intro title={title} />
        {state.externalPartner?.subscription.packetName === 'prime_family' ? (
          <View style={styles.tier}>
            <Badge content={t('types.family')} size="l" />
          </View>
        ) : null}
      </View>
      {hasSubscription && terms.length > 0 ? <Terms terms={terms} /> : null}
      {blocks.length > 0 && (
        <PageBlock title={subtitle}>
          <View style={styles.rows}>
            {blocks.map(block => (
              <InfoCard
                key={block.title + block.subtitle}
                {...block}
                isPrimeDisabled={!state.enabledPrime}
                onInfoPress={link => dispatch(msgs.pressInfo(link))}
              />
            ))}
          </View>
        </PageBlock>
      )}
    </OfferFrame>
  );
};

const Body = ({state, dispatch}: Props) => {
  if (state.type === 'LOADING') return <ContentSkeleton hasTerms={isSubscriber(state)} />;
  return state.type === 'READY' ? (
    <OlvaPrimeOffer state={state} dispatch={dispatch} />
  ) : (
    <ListEmptyComponent
      testID="OlvaPrimeModalFailed"
      emptyImage={EIllustrations.IllustrationRedesignZeroScreen404}
      title={t('failed')}
      buttonText={t('retry')}
      onPress={() => dispatch(msgs.retry())}
    />
  );
};

/** The benefits of the subscription, and the button to buy or manage it. */
const Modal = ({state, dispatch, route}: ModalProps) => {
  const {styles} = useStyles(stylesheet);
  useScreenNameAnnounce(t('title'));
  const isReady = state.type === 'READY';
  const source = route.params?.source;
  const logo =
    IllustrationsNames[
      state.externalPartner?.subscription.packetName === 'prime_plus'
        ? 'IllustrationPrimePlusLogo'
        : 'IllustrationPrimeLogo'
    ];
  useFocusedEffect(() => {
    if (isReady) dispatch(msgs.primeInfoModalOpened(source));
  }, [isReady, source, dispatch]);
  return (
    <View style={styles.screen} testID="OlvaPrimeModal">
      <View>
        <Header useTopInset onClose={() => dispatch(msgs.close())} />
        <View style={styles.logo}>
          <Illustration source={logo} width={90} height={30} preserveAspectRatio />
        </View>
      </View>
      <Body state={state} dispatch={dispatch} />
    </View>
  );
};

export const OlvaPrimeModal = connectToRoute(moduleDefinition, Modal);

const stylesheet = createStyleSheet(({colors, paddings}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  logo: {
    position: 'absolute',
    inset: 0,
    top: insets.top,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  skeleton: {gap: paddings.x4, marginTop: paddings.x4},
  // The tier's badge overlaps the edge between two cards.
  top: {zIndex: 1},
  tier: {position: 'absolute', left: paddings.x8, bottom: -paddings.x6},
  rows: {gap: paddings.x6},
  term: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: paddings.x8},
  name: {color: colors.text.textSecondary},
}));
