import {IconNames, lightColors, MaterialInputFootnotePosition} from '@lmco/dsgn-sstm';
import {
  BigInput,
  ClearableMaterialInput,
  ErrorInput,
  FakeSearchInput,
  Input,
  InputGroupTitle,
  InputOutlined,
  InputRow,
  MaskedInput,
  MaterialInput,
  PhoneInput,
  PlainInput,
  SearchField,
  SMSCode,
  StepInput,
} from '@lmco/dsgn-sstm/views';
import {useState} from 'react';
import {Section} from '../parts';

const grey = lightColors.text.textTertiary;
const cross = {name: IconNames.notificationCrossRound16, size: 16, color: grey} as const;

const Feedback = () => {
  const [text, setText] = useState(
    'Привезли раньше времени, всё свежее. Спасибо сборщику за спелые авокадо!',
  );
  return (
    <Input
      size="l"
      type="underline"
      multiline
      maxLength={300}
      textStyle="regular"
      label="Что понравилось"
      value={text}
      onChangeText={setText}
      icon={text ? cross : undefined}
      iconAccessibilityLabel="Очистить"
      onIconPress={input => input.clear()}
      helper={`${text.length}/300`}
    />
  );
};

const Sizes = () => (
  <>
    <Input size="l" label="Имя и фамилия получателя" />
    <Input size="l" label="Имя" defaultValue="Александра" />
    <Input size="m" label="Подъезд" textStyle="regular" defaultValue="3" placeholder="Например, 2" />
    <Input size="s" label="Домофон" defaultValue="31К" />
    <Input size="m" placeholder="Без подписи" textStyle="regular" />
    <Input size="m" type="underline" label="Комментарий курьеру" defaultValue="Позвоните за 10 минут" />
  </>
);

const States = () => (
  <>
    <Input
      size="l"
      label="Почта"
      error
      helper="Проверьте адрес: в нём не хватает @"
      defaultValue="anna.mail.ru"
    />
    <Input size="l" label="Компания" editable={false} defaultValue="ООО «Северный ветер»" />
    <Input
      size="l"
      label="Телефон"
      readonly
      defaultValue="+7 921 000-00-00"
      helper="Изменить номер можно в профиле"
    />
    <InputOutlined size="m" label="Промокод" isLoading defaultValue="VESNA25" />
    <InputOutlined
      size="m"
      placeholder="дд.мм.гггг"
      accessibilityLabel="Дата рождения"
      TextInputComponent={MaskedInput}
      mask="[00].[00].[0000]"
      keyboardType="number-pad"
      actionIcon={{name: IconNames.lineTime24, color: grey}}
      onIconPress={() => {}}
      iconAccessibilityLabel="Открыть календарь"
      helperText="Поздравим и подарим скидку"
    />
    <ErrorInput
      size="m"
      label="ИНН"
      error="ИНН компании — 10 цифр"
      defaultValue="78130455"
      keyboardType="number-pad"
    />
    <BigInput label="Сумма" defaultValue="1 500 ₽" />
    <PlainInput label="Кто получит" defaultValue="Анна" />
    <Feedback />
  </>
);

const Older = () => {
  const [city, setCity] = useState('Санкт-Петербург');
  return (
    <>
      <InputGroupTitle num={1} title="Куда привезти" />
      <ClearableMaterialInput label="Город" value={city} onChangeText={setCity} />
      <InputRow marginTop={0}>
        <MaterialInput label="Дом" defaultValue="49" />
        <MaterialInput label="Квартира" />
      </InputRow>
      <MaterialInput
        label="Сумма"
        prefix="₽"
        defaultValue="1500"
        footnote="до 5 000"
        footnotePosition={MaterialInputFootnotePosition.RIGHT}
      />
      <MaterialInput
        label="Дата"
        mask="[00].[00].[0000]"
        keyboardType="number-pad"
        invalid
        error="Такой даты нет"
        defaultValue="31022026"
      />
    </>
  );
};

const SignIn = () => {
  const [phone, setPhone] = useState('');
  const [isWrong, setIsWrong] = useState(false);
  return (
    <>
      <PhoneInput
        value={phone}
        onChangeText={setPhone}
        placeholder="Номер телефона"
        accessibilityLabel="Номер телефона"
      />
      <PhoneInput value="9211234567" isError accessibilityLabel="Неверный номер" />
      <SMSCode
        cellsCount={4}
        onDetectCode={code => setIsWrong(code !== '1234')}
        onChangeText={() => setIsWrong(false)}
        errorMessage={isWrong ? 'Неверный код. Подойдёт 1234' : undefined}
      />
      <SMSCode cellsCount={6} value="8051" />
    </>
  );
};

const Search = () => {
  const [weight, setWeight] = useState('1,5');
  return (
    <>
      <SearchField
        placeholder="Найти в «Лавке у дома»"
        leftIcon={{name: IconNames.catalogSearch24}}
        hasClearButton
        hasPaddings={false}
        defaultValue="творог зернёный"
      />
      <FakeSearchInput />
      <StepInput
        value={weight}
        onChangeText={setWeight}
        unit="кг"
        remainingText="осталось 3,5 кг"
        accessibilityLabel="Вес"
      />
    </>
  );
};

const Inputs = () => (
  <>
    <Section title="Вход: PhoneInput, SMSCode">
      <SignIn />
    </Section>
    <Section title="Input: размеры">
      <Sizes />
    </Section>
    <Section title="Input, InputOutlined, ErrorInput, BigInput, PlainInput: состояния">
      <States />
    </Section>
    <Section title="SearchField, FakeSearchInput, StepInput">
      <Search />
    </Section>
    <Section title="MaterialInput, ClearableMaterialInput">
      <Older />
    </Section>
  </>
);

export default Inputs;
