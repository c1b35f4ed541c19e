import {createStyleSheet, EIllustrations, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {
  ButtonRound,
  ListEmptyComponent,
  PageBlock,
  Rectangle,
  ScreenWithHeader,
  Skeleton,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {ZivavoVavImage} from '@lmco/utils-images/views';
import {ScrollView, View} from 'react-native';
import {t} from '../../texts';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {RetailerCard} from '../server';
import type {State} from '../state';
import {isEmpty} from '../state';
import {NotRegisteredCardsList} from './not-registered-cards-list';

export {t} from '../../texts';

type Props = Pick<BoundScreenProps<State, Msg>, 'state' | 'dispatch'>;

const RetailerCardsSkeleton = () => {
  const {styles, theme} = useStyles(stylesheet);
  const {x4, x8} = theme.roundings;
  return (
    <View style={styles.skeleton}>
      <Skeleton padding={0}>
        <Rectangle width={160} height={20} radius={x4} />
        {[1, 2, 3].map(row => (
          <Rectangle key={row} width="100%" height={56} radius={x8} marginTop={theme.paddings.x6} />
        ))}
      </Skeleton>
    </View>
  );
};

const AddedCard = ({card, dispatch}: {readonly card: RetailerCard; readonly dispatch: Props['dispatch']}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.card}>
      <ZivavoVavImage source={{uri: card.image}} style={styles.emblem} />
      <Typography.BodyLBold style={styles.name}>{card.title}</Typography.BodyLBold>
      <ButtonRound
        icon={IconNames.lineCross16}
        size="s"
        style="secondary"
        accessibilityLabel={t('accessibility.delete', {card: card.title})}
        onPress={() => dispatch(msgs.confirmDeletion(card))}
      />
    </View>
  );
};

const Body = ({state, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {registered, notRegistered} = state.data;
  if (state.type === 'LOADING') return <RetailerCardsSkeleton />;
  if (state.type === 'GUEST')
    return (
      <ListEmptyComponent
        testID="RetailerCardsGuest"
        emptyImage={EIllustrations.IllustrationRedesignZeroScreenEmpty}
        title={t('errors.guest')}
        buttonText={t('signIn')}
        onPress={() => dispatch(msgs.signIn())}
      />
    );
  if (state.type === 'LOAD_ERROR')
    return (
      <ListEmptyComponent
        testID="RetailerCardsFailed"
        emptyImage={EIllustrations.IllustrationRedesignZeroScreen404}
        title={t('errors.title')}
        description={t('errors.tryToRefreshPageSimple')}
        buttonText={t('refresh')}
        onPress={() => dispatch(msgs.refetchCards({isSilent: false}))}
      />
    );
  if (isEmpty(state))
    return (
      <ListEmptyComponent
        testID="RetailerCardsEmpty"
        emptyImage={EIllustrations.IllustrationRedesignZeroScreenEmpty}
        title={t('errors.nothingFound')}
      />
    );
  return (
    <ScrollView contentContainerStyle={styles.content}>
      {registered.length > 0 && (
        <PageBlock title={t('sections.registered')}>
          <View style={styles.rows}>
            {registered.map(card => (
              <AddedCard key={card.loyaltySlug} card={card} dispatch={dispatch} />
            ))}
          </View>
        </PageBlock>
      )}
      {notRegistered.length > 0 && (
        <PageBlock title={t('sections.notRegistered')}>
          <NotRegisteredCardsList
            data={notRegistered}
            onAddCardPress={card => dispatch(msgs.openAddCardModal(card))}
          />
        </PageBlock>
      )}
    </ScrollView>
  );
};

/** The cards of retailers: those that are in use, and those that can be added. */
const Cards = ({state, dispatch}: Props) => {
  useScreenNameAnnounce(t('accessibility.screenName'));
  return (
    <ScreenWithHeader
      title={t('title')}
      onBack={() => dispatch(msgs.goBack())}
      leaveLabel={t('accessibility.backBtn')}
      testID="RetailerCards"
    >
      <Body state={state} dispatch={dispatch} />
    </ScreenWithHeader>
  );
};

export const RetailerCards = connectToRoute(moduleDefinition, Cards);

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}, {insets}) => ({
  content: {gap: paddings.x4, paddingTop: paddings.x4, paddingBottom: Math.max(paddings.x8, insets.bottom)},
  rows: {gap: paddings.x4},
  card: {...components.rowAI, gap: paddings.x6, minHeight: 56},
  emblem: {width: 40, height: 40, borderRadius: roundings.x6},
  name: {flex: 1},
  skeleton: {padding: paddings.x8, backgroundColor: colors.surface.surfacePrimary},
}));
