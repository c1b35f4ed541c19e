import {useDispatch} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {BottomBar, Header, PriceButton} from '@lmco/dsgn-sstm/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useRef} from 'react';
import {ScrollView, View} from 'react-native';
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
  const list = useRef<ScrollView>(null);
  const count = useRef(combos.length);
  // A new combo stands at the end, where it wouldn't be seen.
  const showNew = () => {
    if (combos.length > count.current) list.current?.scrollToEnd({animated: true});
    count.current = combos.length;
  };
  return (
    <View style={styles.screen} testID="ComboSettingsScreen">
      <Header
        title={t('title')}
        subtitle={retailerName}
        useTopInset
        leftButton={{
          icon: IconNames.arrowsArrowLeft24,
          style: 'secondary',
          onPress: handle(msgs.backPress()),
        }}
        prefixTestID="ComboSettings"
      />
      <ScrollView
        ref={list}
        style={styles.list}
        contentContainerStyle={styles.content}
        onContentSizeChange={showNew}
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
            onPress={handle(msgs.cartButtonPress())}
            prefixTestID="ComboSettings"
          />
        </View>
      </BottomBar>
      <Menu openedMenuIndex={state.openedMenuIndex} canDelete={state.canDelete} dispatch={dispatch} />
    </View>
  );
};

export const ComboSettingsScreen = connectToRoute(moduleDefinition, ComboSettings, selectPublicState);

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  list: {flex: 1},
  content: {gap: paddings.x4, paddingVertical: paddings.x4},
  order: {flex: 1},
}));
