import {useDispatch} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BottomBar, PriceButton, ScreenWithHeader} from '@lmco/dsgn-sstm/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {ScrollView, View} from 'react-native';
import {useScrollToNewItem} from '../../shared/views/use-scroll-to-new-item';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {PublicState} from '../state';
import {selectPublicState} from '../state';
import {t} from '../texts';
import {AddMore} from './add-more';
import {ComboView} from './combo-view';
import {Menu} from './menu';

export {t} from '../texts';

const ComboSettings = ({state, dispatch}: BoundScreenProps<PublicState, Msg>) => {
  const {styles} = useStyles(stylesheet);
  const handle = useDispatch(dispatch);
  const {retailerName, combos, refreshingItems, totalPrice} = state;
  const {scrollRef, onContentSizeChange} = useScrollToNewItem(combos.length);
  return (
    <ScreenWithHeader
      title={t('title')}
      subtitle={retailerName}
      onBack={handle(msgs.backPress())}
      prefixTestID="ComboSettings"
      testID="ComboSettingsScreen"
    >
      <ScrollView
        ref={scrollRef}
        style={styles.list}
        contentContainerStyle={styles.content}
        onContentSizeChange={onContentSizeChange}
      >
        {combos.map((combo, index) => (
          <ComboView
            key={combo.items[0]?.id ?? index}
            combo={combo}
            index={index}
            isRefreshing={refreshingItems[index] !== undefined}
            dispatch={dispatch}
          />
        ))}
        <AddMore canAddCombo={state.canAddCombo} dispatch={dispatch} />
      </ScrollView>
      <BottomBar>
        <View style={styles.order}>
          <PriceButton
            title={t('addToCart')}
            price={totalPrice}
            showPrice={totalPrice !== undefined}
            // The price isn't known while a combo is being replaced.
            isDisabled={Object.keys(refreshingItems).length > 0}
            onPress={handle(msgs.cartButtonPress())}
            prefixTestID="ComboSettings"
          />
        </View>
      </BottomBar>
      <Menu openedMenuIndex={state.openedMenuIndex} canDelete={state.canDelete} dispatch={dispatch} />
    </ScreenWithHeader>
  );
};

export const ComboSettingsScreen = connectToRoute(moduleDefinition, ComboSettings, selectPublicState);

const stylesheet = createStyleSheet(({paddings}) => ({
  list: {flex: 1},
  content: {gap: paddings.x4, paddingVertical: paddings.x4},
  order: {flex: 1},
}));
