import {useSignal} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {formatRoublesWithKopecks} from '@lmco/utils-formatters';
import {View} from 'react-native';
import type {Slot} from '../../path/path-states';
import type {DaasCheckout} from '../daas-checkout';
import {CheckoutSection} from './checkout-section';

type ItemProps = {
  readonly slot: Slot;
  readonly selection: 'selected' | 'none' | 'error';
  readonly onPress: (slot: Slot) => void;
};

const SlotItem = ({slot, selection, onPress}: ItemProps) => {
  const {styles} = useStyles(stylesheet, {selection});
  const price = Number.parseFloat(slot.pathData?.price ?? '');
  return (
    <PressArea
      role="radio"
      aria-checked={selection === 'selected'}
      onPress={() => onPress(slot)}
      style={({pressed}) => [styles.item, pressed && styles.pressed]}
      testID={`ParcelSlot-${slot.id}`}
    >
      <Typography.BodyMBold numberOfLines={1}>{slot.title}</Typography.BodyMBold>
      <Typography.BodyS style={styles.quiet} numberOfLines={1}>
        {slot.displayText}
      </Typography.BodyS>
      {Number.isNaN(price) ? null : (
        <Typography.BodyS style={styles.quiet}>{formatRoublesWithKopecks(price)}</Typography.BodyS>
      )}
    </PressArea>
  );
};

/** The step "when". */
export const SlotSection = ({model}: {readonly model: DaasCheckout}) => {
  const {styles} = useStyles(stylesheet, {selection: 'none'});
  const {slots, slot, isValid, selectSlot} = model.slotDetails;
  const {state: items} = useSignal(slots);
  const {state: chosen} = useSignal(slot);
  const {state: areValid} = useSignal(isValid);
  const summary = [chosen?.title, chosen?.displayText].filter(Boolean).join(', ');
  return (
    <CheckoutSection
      model={model}
      step="when"
      foldedSummary={<Typography.BodyM style={styles.quiet}>{summary}</Typography.BodyM>}
    >
      <View style={styles.row} role="radiogroup">
        {items.map(item => (
          <SlotItem
            key={item.id}
            slot={item}
            selection={areValid ? (item.id === chosen?.id ? 'selected' : 'none') : 'error'}
            onPress={selectSlot}
          />
        ))}
      </View>
    </CheckoutSection>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  row: {...components.row, gap: paddings.x4},
  item: {
    flex: 1,
    gap: paddings.x1,
    minWidth: 0,
    borderRadius: roundings.x8,
    variants: {
      // The padding shrinks by the width of the border, so that the content doesn't move.
      selection: {
        selected: {borderWidth: 2, padding: paddings.x5, borderColor: colors.surface.surfaceAccentBlack},
        none: {borderWidth: 1, padding: paddings.x5 + 1, borderColor: colors.surface.surfaceSolidTertiary},
        error: {borderWidth: 1, padding: paddings.x5 + 1, borderColor: colors.text.textNegative},
      },
    },
  },
  pressed: {opacity: 0.6},
  quiet: {color: colors.text.textTertiary},
}));
