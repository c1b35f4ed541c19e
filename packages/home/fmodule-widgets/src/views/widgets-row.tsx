import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, ShelfRow, Typography} from '@lmco/dsgn-sstm/views';
import {OlvaLoyaltyBalanceButtonWithOnboarding} from '@lmco/fmodule-olva-loyalty-balance/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {Msg} from '../ids';
import {msgs} from '../ids';
import {moduleDefinition} from '../module';
import type {PublicState} from '../state';
import {t} from '../texts';
import type {WidgetId} from '../widgets';
import {findWidget} from '../widgets';
import {PILL_HEIGHT} from './measures';

type ItemProps = {readonly id: WidgetId; readonly dispatch: (message: Msg) => void};

const Pill = memo(({id, dispatch}: ItemProps) => {
  const {styles} = useStyles(stylesheet);
  if (id === 'bonuses')
    return (
      <OlvaLoyaltyBalanceButtonWithOnboarding
        height={PILL_HEIGHT}
        onPress={() => dispatch(msgs.WIDGET_PRESSED(id))}
      />
    );
  return (
    <PressArea
      drawnHeight={PILL_HEIGHT}
      testID={`Widget-${id}`}
      onPress={() => dispatch(msgs.WIDGET_PRESSED(id))}
      style={({pressed}) => [styles.pill, pressed && styles.pressed]}
    >
      <Icon name={findWidget(id).icon} size={18} />
      <Typography.BodySBold numberOfLines={1}>{t(id)}</Typography.BodySBold>
    </PressArea>
  );
});

const getKey = (id: WidgetId) => id;

const WidgetsRow = ({state, dispatch}: BoundProps<PublicState, Msg>) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <ShelfRow
        data={state.widgets}
        keyExtractor={getKey}
        gap={6}
        inset={0}
        renderItem={id => <Pill id={id} dispatch={dispatch} />}
        testID="Widgets"
      />
    </View>
  );
};

/** The classic row of pills, which scrolls horizontally. */
export const ClassicWidgets = connect(moduleDefinition, WidgetsRow);

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface}}) => ({
  row: {paddingTop: paddings.x6, paddingBottom: paddings.x4},
  pill: {
    ...components.rowAI,
    minHeight: PILL_HEIGHT,
    gap: paddings.x3,
    paddingLeft: paddings.x4,
    paddingRight: paddings.x6,
    borderRadius: roundings.x6,
    backgroundColor: surface.surfaceSolidSecondary,
  },
  pressed: {opacity: 0.7},
}));
