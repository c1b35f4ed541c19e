import {format} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {dateFormatter} from '@lmco/utils-formatters';
import DateTimePicker, {DateTimePickerAndroid} from '@react-native-community/datetimepicker';
import {useState} from 'react';
import {Keyboard, View} from 'react-native';
import {ChoiceField} from './choice-field';
import type {DateFieldView} from './date-field.types';

/** Uses noon, because midnight doesn't exist on every day: the clocks may change then. */
const parse = (date: string): Date => (date ? new Date(`${date}T12:00:00`) : new Date());

/** Opens the system calendar: above the screen on Android, below the field on iOS. */
export const DateField: DateFieldView = ({label, value, isError, onChange, testID}) => {
  const {styles, theme} = useStyles(stylesheet);
  const [isOpen, setOpen] = useState(false);
  const changeDate = (_: unknown, date: Date) => onChange(format(date, 'yyyy-MM-dd'));
  const open = () => {
    Keyboard.dismiss();
    if (process.env.EXPO_OS === 'android') {
      DateTimePickerAndroid.open({mode: 'date', value: parse(value), onValueChange: changeDate});
      return;
    }
    setOpen(!isOpen);
    // The calendar of iOS always has a chosen day, and ignores a press on it.
    if (!value) changeDate(undefined, new Date());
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
          onValueChange={changeDate}
          style={styles.calendar}
        />
      ) : null}
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({calendar: {marginTop: paddings.x4}}));
