import {Colors, ESpacings} from '@lmco/dsgn-sstm';
import {OlderTypography, SelectableButton, UnderLineRadio} from '@lmco/dsgn-sstm/views';
import type {ComponentProps} from 'react';
import {StyleSheet} from 'react-native';

type Props<Value> = Omit<ComponentProps<typeof SelectableButton<Value>>, 'children' | 'style'> & {
  readonly checked: boolean;
  readonly isLast?: boolean;
};

/** The same line in pages of the older kit. */
export const OlderSortLine = <Value extends {readonly name: string}>({
  checked,
  isLast = false,
  ...button
}: Props<Value>) => (
  <SelectableButton {...button} style={styles.line}>
    <UnderLineRadio underLine={!isLast} checked={checked}>
      <OlderTypography.Headline style={[styles.name, checked && styles.checked]}>
        {button.value.name}
      </OlderTypography.Headline>
    </UnderLineRadio>
  </SelectableButton>
);

const styles = StyleSheet.create({
  line: {paddingLeft: ESpacings.s16},
  name: {color: Colors.black110},
  checked: {fontWeight: '600'},
});
