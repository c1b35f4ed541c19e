import type {BoundProps} from '@lmco/core-runtime/views';
import {connect, useDisposeOnUnmountHandler} from '@lmco/core-runtime/views';
import {createStyleSheet, EIllustrations, EPaddings, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, Header, PageBlock, ZeroScreen} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useCallback, useState} from 'react';
import {FlatList, useWindowDimensions, View} from 'react-native';
import {HISTORY_CARD_HEIGHT} from '../claims-list';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {ClaimsHistoryState} from '../state';
import {t} from '../texts';
import {ClaimCard, ClaimSkeleton} from './claim-card';

export {t} from '../texts';

const HEADER_HEIGHT = 56;

/** As many cards as the window has room for. */
export const LoadingScreen = () => {
  const {styles} = useStyles(stylesheet);
  const {height} = useWindowDimensions();
  const [count] = useState(() =>
    Math.floor((height - HEADER_HEIGHT - EPaddings.x8) / (HISTORY_CARD_HEIGHT + EPaddings.x2)),
  );
  return (
    <View style={styles.list} testID="ClaimsLoading">
      {Array.from({length: count}, (_, index) => (
        <ClaimSkeleton key={index} />
      ))}
    </View>
  );
};

export const EmptyScreen = () => (
  <ZeroScreen illustration={EIllustrations.IllustrationRedesignZeroScreenNotFound} title={t('empty')} />
);

type Props = Pick<BoundScreenProps<ClaimsHistoryState, Msg>, 'state' | 'dispatch' | 'navigation'>;

export const ClaimsHistory = ({state: {claims, load}, dispatch, navigation}: Props) => {
  const {styles} = useStyles(stylesheet);
  useScreenNameAnnounce(t('title'));
  const loadMore = useCallback(() => dispatch(msgs.loadMore()), [dispatch]);
  const failure =
    load === 'failed' ? (
      <PageBlock style={styles.failure}>
        <BlockNotice text={t('failed')} onPress={loadMore} testID="ClaimsFailed" />
      </PageBlock>
    ) : null;
  const renderContent = () => {
    if (claims.length > 0)
      return (
        <FlatList
          data={claims}
          keyExtractor={({id}) => id}
          renderItem={({item}) => <ClaimCard claim={item} />}
          contentContainerStyle={styles.list}
          // Who has no connection presses the button below.
          onEndReached={load === 'failed' ? undefined : loadMore}
          ListFooterComponent={failure}
        />
      );
    return failure ?? (load === 'loaded' ? <EmptyScreen /> : <LoadingScreen />);
  };
  return (
    <View style={styles.screen} testID="ClaimsHistoryScreen">
      <Header
        useTopInset
        title={t('title')}
        onBack={() => navigation.goBack()}
        prefixTestID="ClaimsHistory"
      />
      {renderContent()}
    </View>
  );
};

export const ClaimsHistoryScreen = connectToRoute(moduleDefinition, ClaimsHistory);

const NewestClaims = ({state: {claims}}: BoundProps<ClaimsHistoryState, Msg>) => {
  const {styles} = useStyles(stylesheet);
  return claims.length === 0 ? null : (
    <View style={styles.widget} testID="ClaimsWidget">
      {claims.map(claim => (
        <ClaimCard key={claim.id} claim={claim} isSmall />
      ))}
    </View>
  );
};

const ConnectedClaims = connect(moduleDefinition, NewestClaims);
const flags = {isWidget: true};

/** The newest parcels, on a page of something else: it says nothing where there are none. */
export const ClaimsHistoryWidget = () => {
  const {addOnDisposeCallback} = useDisposeOnUnmountHandler();
  return <ConnectedClaims flags={flags} addOnDisposeCallback={addOnDisposeCallback} />;
};

const stylesheet = createStyleSheet(({colors, paddings}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  list: {gap: paddings.x2, paddingTop: paddings.x2, paddingBottom: paddings.x8 + insets.bottom},
  failure: {marginTop: paddings.x2},
  widget: {gap: paddings.x2},
}));
