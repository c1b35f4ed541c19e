import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {dateFormatter} from '@lmco/utils-formatters';
import DateTimePicker, {DateTimePickerAndroid} from '@react-native-community/datetimepicker';
import {useState} from 'react';
import {Keyboard, View} from 'react-native';
import {ChoiceField} from './choice-field';
import type {DateFieldView} from './date-field.types';

const LAST_DIGITS = 2;
const twoDigits = (part: number): string => String(part).padStart(LAST_DIGITS, '0');

/** As the phone's own calendar shows it, wherever the phone is. */
const print = (date: Date): string =>
  [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())].join('-');

/** Noon: there is one on every day. */
const parse = (date: string): Date => (date ? new Date(`${date}T12:00:00`) : new Date());

/** Opens the phone's calendar: over the screen on Android, below the field on iOS. */
export const DateField: DateFieldView = ({label, value, isError, onChange, testID}) => {
  const {styles, theme} = useStyles(stylesheet);
  const [isOpen, setOpen] = useState(false);
  const choose = (_: unknown, date: Date) => onChange(print(date));
  const open = () => {
    Keyboard.dismiss();
    if (process.env.EXPO_OS === 'android')
      DateTimePickerAndroid.open({mode: 'date', value: parse(value), onValueChange: choose});
    else setOpen(!isOpen);
  };
  return (
    <View>
      <ChoiceField
        label={label}
        value={value && dateFormatter.getCurrentYearFullDate(parse(value))}
        isError={isError}
        onPress={open}
        testID={testID}
      />
      {isOpen ? (
        <DateTimePicker
          mode="date"
          display="inline"
          locale="ru-RU"
          themeVariant="light"
          accentColor={theme.colors.text.textPrimary}
          value={parse(value)}
          onValueChange={choose}
          style={styles.calendar}
        />
      ) : null}
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({calendar: {marginTop: paddings.x4}}));
