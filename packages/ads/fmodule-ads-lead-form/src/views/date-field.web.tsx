import {Typography} from '@lmco/dsgn-sstm/views';
import type {CSSProperties} from 'react';
import {StyleSheet, View} from 'react-native';
import {FieldBox, FieldLabel} from './choice-field';
import type {DateFieldView} from './date-field.types';

const INPUT: CSSProperties = {
  font: 'inherit',
  color: 'inherit',
  width: '100%',
  height: 20,
  padding: 0,
  border: 0,
  outline: 'none',
  background: 'none',
};

/** The browser's own date field, with its calendar. */
export const DateField: DateFieldView = ({label, value, isError, onChange, testID}) => (
  <FieldBox isError={isError}>
    <View style={styles.texts}>
      <FieldLabel>{label}</FieldLabel>
      <Typography.BodyM>
        <input
          type="date"
          value={value}
          aria-label={label}
          aria-invalid={isError}
          data-testid={testID}
          onChange={({target}) => onChange(target.value)}
          style={INPUT}
        />
      </Typography.BodyM>
    </View>
  </FieldBox>
);

const styles = StyleSheet.create({texts: {flex: 1}});
