import {createStyleSheet, EIllustrations, IllustrationsNames, useStyles} from '@lmco/dsgn-sstm';
import {
  Badge,
  ButtonDefault,
  Header,
  Illustration,
  ListEmptyComponent,
  Rectangle,
  Skeleton,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useFocusedEffect} from '@lmco/utils-views/views';
import {ScrollView, View} from 'react-native';
import type {OLVA_PRIME_MODAL} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {isSubscriber} from '../state';
import {t} from '../texts';
import {InfoCard} from './info-card';

export {t} from '../texts';

type ModalProps = BoundScreenProps<State, Msg, ScreenParams<typeof OLVA_PRIME_MODAL>>;
type Props = Pick<ModalProps, 'state' | 'dispatch'>;

const ROWS = [0, 1, 2];

const ContentSkeleton = () => {
  const {styles, theme} = useStyles(stylesheet);
  const {x4, x8} = theme.roundings;
  return (
    <View style={styles.skeleton}>
      <Skeleton padding={0}>
        <Rectangle width="80%" height={24} radius={x4} />
        <Rectangle width="50%" height={24} radius={x4} />
        {ROWS.map(row => (
          <Rectangle key={row} width="100%" height={60} radius={x8} />
        ))}
      </Skeleton>
    </View>
  );
};

/** Tiers that say more than the subscription's name. */
const getTier = ({externalPartner}: State): string | undefined => {
  if (!externalPartner?.subscription.active) return undefined;
  const {packetName} = externalPartner.subscription;
  if (packetName === 'prime_family') return t('types.family');
  return packetName === 'prime_plus' ? t('types.plus') : undefined;
};

const OlvaPrimeOffer = ({state, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {title = '', subtitle, blocks = []} = state.modalData ?? {};
  const tier = getTier(state);
  const hasSubscription = isSubscriber(state);
  return (
    <>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
        <View style={styles.top}>
          <Illustration source={IllustrationsNames.IllustrationGem} width={120} height={120} />
          {tier ? <Badge content={tier} size="l" backgroundColor={styles.tier.backgroundColor} /> : null}
          <Typography.H4Bold style={styles.title} accessibilityRole="header">
            {title}
          </Typography.H4Bold>
          {subtitle ? <Typography.BodyL style={styles.title}>{subtitle}</Typography.BodyL> : null}
        </View>
        {blocks.length > 0 && (
          <View style={styles.blocks}>
            {blocks.map(block => (
              <InfoCard
                key={block.title + block.subtitle}
                {...block}
                isPrimeDisabled={!state.enabledPrime}
                onInfoPress={link => dispatch(msgs.pressInfo(link))}
              />
            ))}
          </View>
        )}
      </ScrollView>
      {state.enabledPrime && (
        <View style={styles.action}>
          <ButtonDefault
            size="xl"
            buttonStyle={hasSubscription ? 'secondary' : 'primary'}
            title={t(hasSubscription ? 'manageSubscription' : 'subscribeToOlvaPrime')}
            prefixTestID="OlvaPrimeModal"
            onPress={() => dispatch(msgs.pressAction())}
          />
        </View>
      )}
    </>
  );
};

const Body = ({state, dispatch}: Props) => {
  if (state.type === 'LOADING') return <ContentSkeleton />;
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

/** What the subscription gives, and the way to it or to its settings. */
const Modal = ({state, dispatch, route}: ModalProps) => {
  const {styles} = useStyles(stylesheet);
  useScreenNameAnnounce(t('title'));
  const isReady = state.type === 'READY';
  const source = route.params?.source;
  useFocusedEffect(() => {
    if (isReady) dispatch(msgs.primeInfoModalOpened(source));
  }, [isReady, source, dispatch]);
  return (
    <View style={styles.screen} testID="OlvaPrimeModal">
      <Header useTopInset onClose={() => dispatch(msgs.close())} />
      <Body state={state} dispatch={dispatch} />
    </View>
  );
};

export const OlvaPrimeModal = connectToRoute(moduleDefinition, Modal);

const stylesheet = createStyleSheet(({colors, paddings, roundings}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
  scroll: {flex: 1},
  content: {gap: paddings.x12, padding: paddings.x8, paddingTop: 0},
  top: {alignItems: 'center', gap: paddings.x4},
  tier: {backgroundColor: '#EAE4FA'},
  title: {textAlign: 'center'},
  blocks: {
    gap: paddings.x12,
    padding: paddings.x8,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  action: {padding: paddings.x8, paddingBottom: Math.max(insets.bottom, paddings.x8)},
  skeleton: {alignItems: 'center', gap: paddings.x8, padding: paddings.x8},
}));
