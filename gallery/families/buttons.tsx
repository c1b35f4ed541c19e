import {IconNames} from '@lmco/dsgn-sstm';
import {
  BBText,
  ButtonDefault,
  ButtonRound,
  ButtonSkeleton,
  ButtonText,
  Link,
  Loader,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {type PropsWithChildren, useState} from 'react';
import {View} from 'react-native';
import {Section} from '../parts';

const sizes = ['xl', 'l', 'm', 's'] as const;
const styles = ['primary', 'secondary', 'white', 'black', 'negative'] as const;
const names = {
  primary: 'Оформить заказ',
  secondary: 'Выбрать другое',
  white: 'Подробнее',
  black: 'Сегодня',
  negative: 'Отменить заказ',
};

/** Shows that the button reacts to only one press while it is loading. */
const Order = () => {
  const [count, setCount] = useState(0);
  const [isLoading, setIsLoading] = useState(false);
  const order = () => {
    setIsLoading(true);
    setCount(before => before + 1);
    setTimeout(() => setIsLoading(false), 1500);
  };
  return (
    <ButtonDefault
      size="xl"
      title={count ? `Заказов: ${count}. Повторить` : 'Заказать'}
      isLoading={isLoading}
      onPress={order}
    />
  );
};

const InLink = ({children}: PropsWithChildren) => <Link>{children}</Link>;

const Buttons = () => (
  <>
    <Section title="ButtonDefault: виды">
      {styles.map(style => (
        <ButtonDefault key={style} size="xl" buttonStyle={style} title={names[style]} />
      ))}
      <Order />
    </Section>
    <Section title="Размеры" isRow>
      {sizes.map(size => (
        <ButtonDefault key={size} size={size} title="В корзину" />
      ))}
      {sizes.map(size => (
        <ButtonDefault
          key={size}
          size={size}
          buttonStyle="secondary"
          icon={{name: IconNames.linePlus16}}
          title="Добавить"
        />
      ))}
      {sizes.map(size => (
        <ButtonDefault
          key={size}
          size={size}
          buttonStyle="secondary"
          icon={{name: IconNames.catalogFilter16, size: 'm'}}
          accessibilityLabel="Фильтры"
        />
      ))}
      <ButtonDefault
        size="xl"
        buttonStyle="secondary"
        borderRadius="default"
        icon={{name: IconNames.catalogFilter16, size: 'm'}}
        accessibilityLabel="Фильтры"
      />
    </Section>
    <Section title="Недоступна и занята">
      {styles.map(style => (
        <View key={style} style={{flexDirection: 'row', gap: 8}}>
          <View style={{flex: 1}}>
            <ButtonDefault buttonStyle={style} title={names[style]} isDisabled />
          </View>
          <View style={{flex: 1}}>
            <ButtonDefault buttonStyle={style} title={names[style]} isLoading isDisabled />
          </View>
        </View>
      ))}
    </Section>
    <Section title="Длинные слова">
      <ButtonDefault
        size="xl"
        title="Подтвердить совершеннолетие и продолжить оформление заказа"
        icon={{name: IconNames.notificationCheckRound16}}
      />
      <ButtonDefault size="l" buttonStyle="secondary" title="Восстановить недоставленные товары из заказа" />
      <View style={{flexDirection: 'row', gap: 8}}>
        <ButtonDefault size="s" buttonStyle="secondary" title="Проинформировать" />
        <View style={{width: 120}}>
          <ButtonDefault size="m" title="Зарегистрироваться сейчас" />
        </View>
      </View>
    </Section>
    <Section title="ButtonText">
      {(['l', 'm', 's', 'xs'] as const).map(size => (
        <ButtonText key={size} size={size} title={`Изменить адрес доставки (${size})`} />
      ))}
      <ButtonText buttonTextStyle="accent" underline={false} title="Повторить" />
      <ButtonText buttonTextStyle="negative" title="Удалить адрес" />
      <ButtonText buttonTextStyle="secondary" title="Пропустить" />
      <ButtonText title="Добавить комментарий" icon={IconNames.profileEdit16} enableLeftPadding={false} />
      <ButtonText
        title="Все товары"
        underline={false}
        icon={{name: IconNames.chevronsChevronRight16, position: 'right'}}
      />
      <ButtonText title="Недоступно" disabled icon={IconNames.profileEdit16} />
    </Section>
    <Section title="ButtonText на тёмном" on="dark" isRow>
      <ButtonText buttonTextStyle="white" title="Отменить" />
      <ButtonText buttonTextStyle="white" icon={IconNames.lineCross24} accessibilityLabel="Закрыть" />
    </Section>
    <Section title="Link">
      <Typography.BodyM>
        Нажимая кнопку, вы принимаете <Link>условия доставки</Link> и{' '}
        <Link color="secondary">правила возврата</Link>
      </Typography.BodyM>
      <BBText
        as={Typography.BodyS}
        text="Прочтите информацию [link]об удалении аккаунта[/link]"
        codes={{link: InLink}}
      />
    </Section>
    <Section title="ButtonRound" isRow>
      {(['primary', 'secondary', 'white'] as const).flatMap(style =>
        (['l', 'm', 's', 'xs'] as const).map(size => (
          <ButtonRound
            key={style + size}
            style={style}
            size={size}
            icon={size === 'xs' ? IconNames.notificationInfo16 : IconNames.arrowsArrowLeft24}
            accessibilityLabel="Назад"
          />
        )),
      )}
    </Section>
    <Section title="ButtonRound: тень, занята, недоступна" on="page" isRow>
      <ButtonRound
        icon={IconNames.lineCross24}
        shadow={{size: 's', style: 'soft'}}
        accessibilityLabel="Закрыть"
      />
      <ButtonRound icon={IconNames.lineCross24} isLoading accessibilityLabel="Закрыть" />
      <ButtonRound
        size="l"
        style="secondary"
        icon={IconNames.lineReload24}
        isLoading
        accessibilityLabel="Обновить"
      />
      <ButtonRound style="secondary" icon={IconNames.linePlus16} isDisabled accessibilityLabel="Больше" />
      <ButtonRound icon={IconNames.lineCross24} isDisabled accessibilityLabel="Закрыть" />
    </Section>
    <Section title="ButtonSkeleton">
      <View style={{borderRadius: 24, overflow: 'hidden'}}>
        <ButtonSkeleton />
      </View>
    </Section>
    <Section title="Loader" isRow>
      {(['l', 'm', 's', 'xs'] as const).map(size => (
        <Loader key={size} size={size} />
      ))}
      <Loader loaderStyle="secondary" />
      <Loader loaderStyle="tertiary" />
    </Section>
  </>
);

export default Buttons;
