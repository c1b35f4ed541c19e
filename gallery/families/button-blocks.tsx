import {EButtonType, EIllustrations, IconNames, lightColors, OlderIconNames} from '@lmco/dsgn-sstm';
import {
  AnimatedHeartButton,
  BaseRoundButton,
  ButtonBanner,
  ButtonBannerCustom,
  ButtonCounter,
  CarouselButton,
  ConfirmBlock,
  Counter,
  FiltersButton,
  FlatButton,
  GradientButton,
  HeaderAction,
  HeartButton,
  InlineQuantityControl,
  InputGestureBtn,
  OlderModalCardContent,
  OptionContainer,
  OptionItem,
  PressableScalingCard,
  PressableText,
  Price,
  PriceButton,
  PushPressable,
  RoundButton,
  SecondarySmallButton,
  SecondButton,
  ShowMoreButton,
  SimpleButton,
  TextButton,
  ToTopButton,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {useState} from 'react';
import {type ImageProps, View} from 'react-native';
import {Section} from '../parts';

const MOST = 12;
const counterSizes = ['l', 'm', 's'] as const;
const prices = [1, 99.9, 1234.5, 1_234_567];

const noop = () => {};

const useCount = () => {
  const [count, setCount] = useState(3);
  return {count, add: () => setCount(count + 1), remove: () => setCount(Math.max(0, count - 1))};
};

const Counters = () => {
  const {count, add, remove} = useCount();
  return (
    <>
      {counterSizes.map(size => (
        <View key={size} style={{flexDirection: 'row', gap: 8}}>
          <View style={{width: 120}}>
            <ButtonCounter size={size} buttonLabel={`${count} шт`} onAddOne={add} onRemoveOne={remove} />
          </View>
          <View style={{width: 120}}>
            <ButtonCounter
              size={size}
              buttonCounterStyle="secondary"
              buttonLabel={`${count * 100} г`}
              onAddOne={add}
              onRemoveOne={remove}
            />
          </View>
        </View>
      ))}
      <View style={{width: 89}}>
        <ButtonCounter
          size="s"
          buttonLabel={`${String(count / 2).replace('.', ',')} кг`}
          onAddOne={add}
          onRemoveOne={remove}
          isDisabled
        />
      </View>
      <Counter
        quantityLabel={`${count} шт`}
        onPlusPress={add}
        onMinusPress={remove}
        isAtMinimum={count === 0}
        isAtMaximum={count === MOST}
      />
    </>
  );
};

const Hearts = () => {
  const [isLiked, setIsLiked] = useState(false);
  const like = () => setIsLiked(!isLiked);
  return (
    <>
      <HeartButton isLiked={isLiked} onPress={like} />
      <HeartButton isLiked={!isLiked} onPress={like} />
      <AnimatedHeartButton isLiked={isLiked} onPress={like} isBackgroundIconVisible />
      <AnimatedHeartButton
        isLiked={isLiked}
        onPress={like}
        activeIcon={{name: IconNames.catalogPets24, color: lightColors.text.textAccentDiscount}}
        inactiveIcon={{name: IconNames.catalogPets24, color: lightColors.text.textTertiary}}
      />
    </>
  );
};

const Options = () => {
  const [chosen, setChosen] = useState('door');
  return (
    <>
      <OptionContainer isActive={chosen === 'door'} onPress={() => setChosen('door')}>
        <Typography.BodyM>Оставить у двери</Typography.BodyM>
      </OptionContainer>
      <OptionContainer isActive={chosen === 'hands'} onPress={() => setChosen('hands')}>
        <Typography.BodyM>Передать в руки</Typography.BodyM>
      </OptionContainer>
      <OptionItem title="Договориться с курьером о другом месте и времени" />
    </>
  );
};

const ButtonBlocks = () => (
  <>
    <Section title="ButtonCounter, Counter">
      <Counters />
    </Section>
    <Section title="HeartButton, AnimatedHeartButton" isRow>
      <Hearts />
    </Section>
    <Section title="FiltersButton" isRow>
      {[0, 1, 12].map(count => (
        <FiltersButton key={count} count={count} accessibilityLabel="Все фильтры" />
      ))}
    </Section>
    <Section title="Price">
      {prices.map(value => (
        <View key={value} style={{flexDirection: 'row', flexWrap: 'wrap', gap: 12, alignItems: 'baseline'}}>
          <Price value={value} decimal priceStyle="bold" />
          <Price value={value} />
          <Price value={value} decimal mode="discount" />
          <Price value={value} size="xs" mode="strikethrough" />
        </View>
      ))}
    </Section>
    <Section title="PriceButton">
      <PriceButton title="Оформить заказ" price={1290.5} />
      <PriceButton title="Считаем доставку" price={1290} showShimmer />
      <PriceButton title="Оформить заказ" price={1290} isLoading isDisabled />
      <PriceButton title="Оформить заказ" price={1290} isDisabled />
      <PriceButton title="До подарка не хватает" price={350} remainingProgressWidth="35%" />
      <PriceButton title="Забрать подарок" showPrice={false} shadow={{style: 'Soft', size: 'M'}} />
    </Section>
    <Section title="CarouselButton">
      <View style={{flexDirection: 'row'}}>
        <CarouselButton
          isNoMarginLeft
          iconCode={IconNames.catalogGrocery16}
          text="Продукты"
          counter={3}
          onPress={noop}
        />
        <CarouselButton iconCode={IconNames.catalogPharmacy16} text="Аптеки рядом" onPress={noop} />
        <CarouselButton iconCode={IconNames.catalogPets16} text="Зоотовары" />
      </View>
    </Section>
    <Section title="OptionContainer, OptionItem">
      <Options />
    </Section>
    <Section title="ButtonBanner, ButtonBannerCustom, GradientButton" on="page">
      <ButtonBanner
        backgroundStyle="white"
        button={{title: 'Выбрать подарок'}}
        title="Подарок к заказу"
        description="Его соберут вместе с продуктами"
      />
      <GradientButton title="Забрать приз" />
      <ButtonBannerCustom
        backgroundStyle="white"
        button={{size: 'l', buttonStyle: 'secondary', title: 'Подробнее о филиале'}}
      >
        <Typography.H5Bold>ООО «Северный ветер»</Typography.H5Bold>
        <Typography.BodyM>Санкт-Петербург, Кронверкский проспект, 49</Typography.BodyM>
      </ButtonBannerCustom>
      <ButtonBannerCustom
        backgroundStyle="malachite"
        button={{size: 'm', buttonStyle: 'black', title: 'Взять'}}
      >
        <Typography.BodyMBold>Бесплатная доставка на первый заказ</Typography.BodyMBold>
      </ButtonBannerCustom>
    </Section>
    <Section title="PressableScalingCard, PushPressable, FlatButton" on="page">
      <PressableScalingCard style={{padding: 16, borderRadius: 20, backgroundColor: 'white'}}>
        <Typography.BodyMBold>Улица Восстания, 12</Typography.BodyMBold>
        <Typography.BodyS>Подъезд 2, этаж 4, квартира 31</Typography.BodyS>
      </PressableScalingCard>
      <PushPressable shadow={{style: 'Soft', size: 'M'}}>
        <View style={{padding: 16, borderRadius: 16, backgroundColor: 'white'}}>
          <Typography.BodyM>За этот заказ вернётся 120 бонусов</Typography.BodyM>
        </View>
      </PushPressable>
      <FlatButton>
        <Typography.BodyMBold>Показать на карте</Typography.BodyMBold>
      </FlatButton>
      <FlatButton showLoader />
    </Section>
    <Section title="ConfirmBlock, HeaderAction, ShowMoreButton">
      <ConfirmBlock confirmLabel="Отменить заказ" cancelLabel="Не отменять" />
      <View style={{flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'}}>
        <HeaderAction _actionType="buttonRound" icon={IconNames.arrowsArrowLeft24} style="secondary" />
        <HeaderAction _actionType="buttonText" title="Очистить" disableAlignSelf />
        <HeaderAction _actionType="price" value={1290} priceStyle="bold" />
      </View>
      <ShowMoreButton />
      <SimpleButton
        shipmentNumber="H1"
        buttonData={{
          props: {title: 'Повторить заказ', buttonStyle: 'secondary'},
          actionMsg: data => data,
        }}
        onPress={({shipmentNumber}) => console.log(shipmentNumber)}
      />
      <PressableText label="Как работает доставка" />
    </Section>
    <Section title="Карточка прежнего окна">
      <OlderModalCardContent
        imageSource={EIllustrations.IllustrationMPhoneSuccess as ImageProps['source']}
        title="Лекарство по рецепту"
        description="Его можно забрать только в аптеке: покажите рецепт фармацевту"
        buttons={[
          {key: 'pickup', type: EButtonType.PRIMARY_BUTTON, text: 'Забрать самому'},
          {key: 'back', type: EButtonType.SECONDARY_BUTTON, text: 'Вернуться'},
        ]}
      />
    </Section>
    <Section title="Прежний набор" isRow>
      <SecondButton title="Вернуть" />
      <SecondarySmallButton>Похожие</SecondarySmallButton>
      <TextButton label="Подробнее" />
      <RoundButton
        icon={OlderIconNames.star}
        backgroundColor={lightColors.surface.surfaceAccent}
        aria-label="Оценить"
      />
      <ToTopButton />
      <BaseRoundButton accessible={false}>
        <HeartButton isLiked disabled />
      </BaseRoundButton>
      <InputGestureBtn icon={OlderIconNames.crossBig} accessibilityLabel="Закрыть" />
      <View style={{flexDirection: 'row', height: 40, gap: 12, borderRadius: 8, backgroundColor: '#F2F5F7'}}>
        <InlineQuantityControl buttonType={OlderIconNames.minus} />
        <InlineQuantityControl buttonType={OlderIconNames.plus} />
      </View>
    </Section>
  </>
);

export default ButtonBlocks;
