import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BottomBar, ButtonDefault, ScreenWithHeader, Typography} from '@lmco/dsgn-sstm/views';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useDisposeWithRoute, useNavigation} from '@lmco/smodule-navigation/views';
import {useEffect, useMemo} from 'react';
import {FlatList, View} from 'react-native';
import type {StockChangesFlags} from '../ids';
import type {ChangedItem} from '../items';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {t} from '../texts';
import {ChangedItemRow} from './changed-item-row';

export {t} from '../texts';

const keyOf = ({cartItem}: ChangedItem) => cartItem.uuid;

const Changes = ({state, dispatch}: BoundProps<State, Msg>) => {
  const {styles} = useStyles(stylesheet);
  const navigation = useNavigation();
  const onLeave = useDisposeWithRoute();
  // However the customer leaves, the cart gets the amounts that the store has. The instance ends when that is
  // done.
  useEffect(() => onLeave(() => dispatch(msgs.closed())), [dispatch, onLeave]);
  const close = () => navigation.goBack();
  return (
    <ScreenWithHeader
      title={t('somethingHasBeenChanged')}
      onClose={close}
      leaveLabel={t('accessibility.closeButton')}
      prefixTestID="CartStockChanges"
      isWhite
      testID="CartStockChangesScreen"
    >
      <FlatList
        data={state.data.items}
        keyExtractor={keyOf}
        renderItem={({item}) => <ChangedItemRow {...item} />}
        ListHeaderComponent={
          <Typography.H3Bold accessibilityRole="header" style={styles.title}>
            {t('fewerStockItems')}
          </Typography.H3Bold>
        }
        style={styles.list}
        contentContainerStyle={styles.content}
      />
      <BottomBar>
        <View style={styles.button}>
          <ButtonDefault
            size="xl"
            title={t('accept')}
            onPress={close}
            prefixTestID="CartStockChangesAccept"
          />
        </View>
      </BottomBar>
    </ScreenWithHeader>
  );
};

const ConnectedChanges = connect(moduleDefinition, Changes);

export const StockChangesScreen = ({route}: ScreenProps<StockChangesFlags>) => {
  const {clusterId} = route.params;
  const flags = useMemo(() => ({clusterId}), [clusterId]);
  return <ConnectedChanges flags={flags} />;
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  list: components.flex,
  content: {paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
  title: {paddingTop: paddings.x4, paddingBottom: paddings.x2},
  button: components.flex,
}));
