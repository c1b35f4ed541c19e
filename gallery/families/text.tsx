import {lightColors, typography} from '@lmco/core-theme';
import {BBText, Label, TextBlock, Title, Typography} from '@lmco/dsgn-sstm/views';
import type {PropsWithChildren} from 'react';
import {Section} from '../parts';

const styleNames = Object.keys(typography) as (keyof typeof typography)[];
const sizes = ['xxs', 'xs', 's', 'm', 'l'] as const;

const Link = ({children}: PropsWithChildren) => (
  <Typography.BodyM style={{color: lightColors.text.textAccentVekto}}>{children}</Typography.BodyM>
);

const Text = () => (
  <>
    <Section title="Typography">
      {styleNames.map(name => {
        const View = Typography[name];
        return <View key={name}>{`${name}: доставим завтра к\u00a09:00, 1\u00a0290,50\u00a0₽`}</View>;
      })}
    </Section>
    <Section title="Длинный текст">
      <Typography.H4Bold>Сыр полутвёрдый «Ламбер» сливочный, нарезка, 50 %, 150 г</Typography.H4Bold>
      <Typography.BodyM>
        Курьер позвонит за несколько минут до приезда. Если планы изменились, выберите другое время до начала
        сборки заказа — это бесплатно.
      </Typography.BodyM>
      <Typography.BodyS style={{color: lightColors.text.textSecondary}}>
        Итоговая стоимость может немного измениться: весовые товары взвешивают при сборке.
      </Typography.BodyS>
      <Typography.BodyS style={{color: lightColors.text.textTertiary}}>Заказ № 104-882-316</Typography.BodyS>
    </Section>
    <Section title="Label">
      {sizes.map(size => (
        <Label key={size} size={size}>
          Размер {size}, минимальный заказ от 800 ₽
        </Label>
      ))}
      <Label size="l" textStyle="semibold">
        Полужирный
      </Label>
      <Label size="s" isUnderlined color={lightColors.text.textSecondary}>
        Подчёркнутый
      </Label>
    </Section>
    <Section title="BBText">
      <BBText
        text="Продолжая, вы соглашаетесь [link]с условиями резерва[/link] и правилами доставки"
        codes={{link: Link}}
        as={Typography.BodyM}
      />
    </Section>
    <Section title="Title и TextBlock">
      <Title title={{text: 'Почему вы хотите отменить заказ?', style: 'mh4'}} />
      <TextBlock
        title="Мы уже собираем ваш заказ"
        description="Изменить состав не получится, но можно оформить ещё один — привезём вместе"
      />
    </Section>
  </>
);

export default Text;
