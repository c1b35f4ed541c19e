import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {NativeRefreshControl, ScreenWithHeader} from '@lmco/dsgn-sstm/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useReloadOnReturn} from '@lmco/utils-views/views';
import {FlatList} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {ScreenState} from '../state';
import {selectorScreen} from '../state';
import {t} from '../texts';
import {Card} from './card';

export {t} from '../texts';

/** The promo codes of a row as a vertical list. */
const PromoCodeCards = ({state, dispatch}: BoundScreenProps<ScreenState, Msg>) => {
  const {styles} = useStyles(stylesheet);
  const refresh = () => dispatch(msgs.refreshPromotions());
  useReloadOnReturn(refresh);
  return (
    <ScreenWithHeader
      title={t('title')}
      onBack={() => dispatch(msgs.backPress())}
      testID="PromoCodeCardsScreen"
    >
      <FlatList
        data={state.promotions}
        keyExtractor={({id}) => id}
        renderItem={({item}) => <Card item={item} dispatch={dispatch} />}
        contentContainerStyle={styles.list}
        refreshControl={<NativeRefreshControl refreshing={state.isRefreshing} onRefresh={refresh} />}
      />
    </ScreenWithHeader>
  );
};

export const PromoCodeCardsScreen = connectToRoute(moduleDefinition, PromoCodeCards, selectorScreen);

const stylesheet = createStyleSheet(({paddings}, {insets}) => ({
  list: {gap: paddings.x4, padding: paddings.x4, paddingBottom: insets.bottom + paddings.x8},
}));
