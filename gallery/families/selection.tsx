/*
 * Lays out the design system's selection controls: switches, checkboxes, radio buttons, rating,
 * labelled forms, line controls and selects. Live controls take their state from useFlag or
 * useState, while those with a literal isChecked are fixed pictures of one state. Several controls
 * often share one flag, so pressing one moves the others with it. The selects at the end hold no
 * state and keep the value they are given.
 */
import {EIllustrations, IconNames, lightColors} from '@lmco/dsgn-sstm';
import {
  Checkbox,
  CheckboxLabeled,
  LineControl,
  LineControlAction,
  LineControlButtonIcon,
  LineControlButtonRounded,
  LineControlCheckbox,
  LineControlRadio,
  LineControlToggle,
  ModalItemCheckbox,
  OlderSwitch,
  RadioButton,
  RadioButtonLabeled,
  RadioRow,
  Rate,
  Select,
  SelectButton,
  Switch,
  SwitchLabeled,
  Typography,
  UnderLineRadio,
} from '@lmco/dsgn-sstm/views';
import {useState} from 'react';
import {View} from 'react-native';
import {Section} from '../parts';

/**
 * Returns the flag with the same toggle under two names, so the result can be spread into a
 * control that reports through onValueChange or through onPress. The new value comes from the
 * state, not from the control's argument. If a control called both in one press, each would
 * compute the same result from the same render, true to false, and the flag would still flip just
 * once. The first argument only sets the starting value.
 */
const useFlag = (first: boolean) => {
  const [isChecked, setIsChecked] = useState(first);
  return {isChecked, onValueChange: () => setIsChecked(!isChecked), onPress: () => setIsChecked(!isChecked)};
};

/**
 * The flag called one drives a switch, a checkbox, a radio button and the older switch, so
 * pressing any of them flips all four. The checkboxes set onPress to undefined after the spread,
 * which leaves them onValueChange alone; placed before the spread, it would be overwritten.
 * OlderSwitch calls its state value, so its props are passed by hand. The two live radio buttons
 * use separate flags and do not exclude each other.
 */
const Marks = () => {
  const one = useFlag(true);
  const other = useFlag(false);
  // Rate receives the setter directly, so the number it reports becomes the new rating. It starts
  // at 4.
  const [score, setScore] = useState(4);
  return (
    <>
      <Switch {...one} accessibilityLabel="Звук" />
      <Switch {...other} accessibilityLabel="Вибрация" />
      <Switch isChecked isDisabled accessibilityLabel="Включено" />
      <Switch isChecked={false} isDisabled accessibilityLabel="Выключено" />
      <Checkbox {...one} onPress={undefined} accessibilityLabel="Первый" />
      <Checkbox {...other} onPress={undefined} accessibilityLabel="Второй" />
      <Checkbox isChecked={false} isIndeterminate accessibilityLabel="Некоторые" />
      <Checkbox isChecked={false} isError accessibilityLabel="Обязательный" />
      <Checkbox isChecked isDisabled accessibilityLabel="Выбран" />
      <Checkbox isChecked={false} isDisabled accessibilityLabel="Не выбран" />
      <Checkbox isChecked size="s" accessibilityLabel="Малый" />
      <Checkbox isChecked={false} isIndeterminate size="s" accessibilityLabel="Малый" />
      <RadioButton {...one} accessibilityLabel="Сегодня" />
      <RadioButton {...other} accessibilityLabel="Завтра" />
      <RadioButton isChecked isDisabled accessibilityLabel="Выбран" />
      <RadioButton isChecked={false} isDisabled accessibilityLabel="Не выбран" />
      <Rate rating={score} onPress={setScore} />
      <ModalItemCheckbox active />
      <ModalItemCheckbox active={false} />
      <OlderSwitch
        value={one.isChecked}
        onValueChange={one.onValueChange}
        accessible
        accessibilityLabel="Запись"
      />
    </>
  );
};

/**
 * The call flag is shared by the bonus checkbox, the radio button and the switch, which start
 * checked and change together. Consent belongs to the first checkbox alone. The error and disabled
 * examples have literal values and no handler.
 */
const Labeled = () => {
  const consent = useFlag(false);
  const call = useFlag(true);
  return (
    <>
      <CheckboxLabeled
        {...consent}
        label={{text: 'Я согласен на обработку персональных данных и получение сообщений о скидках'}}
      />
      <CheckboxLabeled {...call} label={{text: 'Списать бонусы', style: 'bold'}} />
      <CheckboxLabeled isChecked={false} isError label={{text: 'Мне исполнилось 18 лет', size: 's'}} />
      <RadioButtonLabeled {...call} label={{text: 'Позвонить мне'}} />
      <RadioButtonLabeled isChecked={false} isDisabled label={{text: 'Убрать из заказа'}} />
      <SwitchLabeled {...call} label={{text: 'Не звонить в дверь'}} />
    </>
  );
};

/**
 * Position carries meaning here: the first two entries back the two payment rows, and index 2 is
 * the one disabled in the radio list. Each string is also the key, the value and the text of its
 * row, so duplicates would be checked together.
 */
const reasons = ['Изменились планы', 'Долго везут', 'Ошибка в адресе', 'Нашлось дешевле'];

const Rows = () => {
  // One choice is shared by the two rows at the top and the radio list at the bottom. Picking the
  // second reason in the list also checks the cash row, and picking the fourth leaves both top
  // rows unchecked.
  const [reason, setReason] = useState(reasons[0]);
  // These two flags are not spread: the toggle row is given only onValueChange and the checkbox
  // row only onPress.
  const toggle = useFlag(true);
  const check = useFlag(false);
  const [isLoading, setIsLoading] = useState(false);
  // In the radio list isLast is worked out from the array, index 3 of 4, so it follows added
  // reasons, whereas the disabled row stays at index 2. RadioRow gets setReason itself, relying on
  // it to report its value. The no-break spaces in the amounts keep '2 150 ₽' from splitting
  // across lines.
  return (
    <>
      <LineControlRadio
        size="m"
        isChecked={reason === reasons[0]}
        onPress={() => setReason(reasons[0])}
        image={{image: EIllustrations.IllustrationMCashbox, backgroundColor: 'surfaceSolidSecondary'}}
        title={{text: 'Банковской картой', style: 'semibold'}}
        description="Спишем, когда соберём заказ"
      />
      <LineControlRadio
        size="s"
        isReversed
        isChecked={reason === reasons[1]}
        onPress={() => setReason(reasons[1])}
        title="Наличными курьеру"
        subtitle="Подготовьте, пожалуйста, без сдачи"
      />
      <LineControlToggle
        isChecked={toggle.isChecked}
        onValueChange={toggle.onValueChange}
        icon={IconNames.lineTime24}
        title="Напоминать о доставке"
        description="За 15 минут до приезда курьера"
      />
      <LineControlCheckbox isChecked={check.isChecked} onPress={check.onPress} title="Заменять похожим" />
      <LineControlButtonIcon
        size="s"
        icon={IconNames.deliveryPin24}
        title="Кронверкский проспект, 49, подъезд 2, квартира 31"
        actionIcon={IconNames.chevronsChevronDown24}
        actionStyle="secondary"
        disableAlignSelf
        onPress={() => {}}
      />
      <LineControlAction
        title="Получатель"
        description="Анна, +7 921 000-00-00"
        actionTitle="Изменить"
        onActionPress={() => {}}
      />
      <LineControlButtonRounded
        size="s"
        icon={IconNames.documentsDocument24}
        title={{text: 'Счёт № 1048 от 12 мая', style: 'semibold'}}
        roundButtonIcon={IconNames.generalDownload16}
        roundButtonSize="s"
        roundButtonStyle="secondary"
        isLoading={isLoading}
        onRoundButtonPress={() => {
          // Imitates a download: nothing is fetched, and the button merely shows its loading
          // state.
          setIsLoading(true);
          // Ends the loading state after 1500 ms. It sets a literal false instead of flipping the
          // flag, so the result does not depend on the value seen when the button was pressed.
          setTimeout(() => setIsLoading(false), 1500);
        }}
      />
      <LineControl
        size="l"
        componentStyle="banner"
        icon={IconNames.offerGift24}
        title="Подарок к заказу"
        description={'Осталось добавить на 350\u00a0₽'}
        rightText={'2\u00a0150\u00a0₽'}
      />
      <LineControl title="Бонусы" rightText={{text: '+120', color: lightColors.text.textAccentVekto}} />
      <View>
        {reasons.map((text, index) => (
          <RadioRow
            key={text}
            value={text}
            description={text}
            checked={reason === text}
            onPress={setReason}
            isLast={index === reasons.length - 1}
            disabled={index === 2}
            disabledText="Адрес уже нельзя изменить"
          />
        ))}
      </View>
    </>
  );
};

/**
 * The select examples cover an empty field, a filled one, a hidden icon, an error and a disabled
 * field. Their handlers are empty or absent, so pressing never changes the value shown; a working
 * field would need state like the rows above.
 */
const Selection = () => (
  <>
    <Section title="Switch, Checkbox, RadioButton" isRow>
      <Marks />
    </Section>
    <Section title="С подписью">
      <Labeled />
    </Section>
    <Section title="LineControl">
      <Rows />
    </Section>
    <Section title="Select, SelectButton">
      <Select labelText="Город" onPress={() => {}} />
      <Select
        labelText="Город"
        value="Санкт-Петербург"
        isLabelAlwaysVisible
        onPress={() => {}}
        selectedIcon="up"
      />
      <Select labelText="ИНН" value="7813045512" isLabelAlwaysVisible size="l" selectedIcon="hidden" />
      <Select
        labelText="Город"
        isError
        borderRadius="round"
        illustration={IconNames.deliveryPin24}
        onPress={() => {}}
      />
      <Select labelText="Город" value="Выборг" isDisabled size="s" textStyle="semibold" onPress={() => {}} />
      <SelectButton
        title="Кто получит заказ"
        image={{source: EIllustrations.IllustrationMCashbox}}
        icon={{name: IconNames.chevronsChevronRight24, color: lightColors.text.textSecondary}}
      />
    </Section>
    <Section title="Прежний набор">
      <UnderLineRadio checked>
        <Typography.BodyM>По популярности</Typography.BodyM>
      </UnderLineRadio>
      <UnderLineRadio checked={false} underLine={false}>
        <Typography.BodyM>Сначала дешёвые</Typography.BodyM>
      </UnderLineRadio>
    </Section>
  </>
);

export default Selection;
