import {IconNames, lightColors} from '@lmco/dsgn-sstm';
import {
  CarouselPaginator,
  CyclicCarousel,
  PressArea,
  PressableScalingCard,
  Slider,
  SnapSlider,
  SwipeToDelete,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {useState} from 'react';
import {View} from 'react-native';
import {Section} from '../parts';

const {surface, banner} = lightColors;

const cards = [
  {id: 'a', title: 'Овощи и зелень', color: banner.bannersDefaultBannerGreen},
  {id: 'b', title: 'Выпечка дня', color: banner.bannersDefaultBannerGold},
  {id: 'c', title: 'Молоко и сыр', color: banner.bannersDefaultBannerBlue},
  {id: 'd', title: 'Мясо и птица', color: banner.bannersDefaultBannerRed},
];
type Card = (typeof cards)[number];

const CARD_WIDTH = 280;

const renderCard = ({title, color}: Card) => (
  <PressableScalingCard
    style={{width: CARD_WIDTH, height: 120, borderRadius: 16, padding: 16, backgroundColor: color}}
  >
    <Typography.H4Bold>{title}</Typography.H4Bold>
  </PressableScalingCard>
);

const Endless = () => {
  const [index, setIndex] = useState(0);
  return (
    <>
      <CyclicCarousel
        data={cards}
        itemWidth={CARD_WIDTH + 8}
        renderItem={renderCard}
        keyExtractor={({id}) => id}
        onFocusedItemChanged={setIndex}
      />
      <CarouselPaginator
        carouselItems={cards.length}
        position={index + 1}
        selectedColor="surfaceAccentBlack"
        unSelectedColor="surfaceSolidTertiary"
      />
    </>
  );
};

const Sliders = () => {
  const [price, setPrice] = useState([500, 3000]);
  return (
    <>
      <Typography.BodyM>
        Выбрано: от {price[0]} до {price[1]} ₽
      </Typography.BodyM>
      <Slider
        minLimit={0}
        maxLimit={5000}
        step={100}
        isRangeEnabled
        leftValue={price[0]}
        rightValue={price[1]}
        onSliderTouchEnd={(left, right) => setPrice([left, right])}
        additionalPostfixForBoundaryLabels=" ₽"
        accessibilityLabel="Цена"
      />
      <Slider
        minLimit={0}
        maxLimit={120}
        step={1}
        leftValue={40}
        size="l"
        additionalPostfixForBoundaryLabels=" бонусов"
        accessibilityLabel="Бонусы"
      />
      <SnapSlider steps={[1, 3, 5, 10, 25, 50]} isRangeEnabled size="s" accessibilityLabel="Вес" />
      <Slider minLimit={99} maxLimit={1234} step={100} isRangeEnabled accessibilityLabel="Вне сетки" />
      <Slider minLimit={99} maxLimit={99} step={100} isRangeEnabled accessibilityLabel="Без выбора" />
    </>
  );
};

const addresses = ['Кронверкский проспект, 49', 'Невский проспект, 28', 'Большая Конюшенная улица, 21'];

const Rows = () => {
  const [shown, setShown] = useState(addresses);
  return (
    <View>
      {shown.map((address, index) => (
        <SwipeToDelete
          key={address}
          itemKey={address}
          canBeDeletedBySwipe={index > 0}
          deleteWithAnimation={index > 0}
          button={{
            backgroundColor: surface.surfaceNegative,
            iconColor: surface.surfacePrimary,
            iconName: IconNames.cartDelete16,
          }}
          accessibilityLabel={`Удалить адрес: ${address}`}
          onDelete={() => setShown(list => list.filter(other => other !== address))}
        >
          <View style={{paddingVertical: 16, backgroundColor: surface.surfacePrimary}}>
            <Typography.BodyM>{address}</Typography.BodyM>
          </View>
        </SwipeToDelete>
      ))}
      {shown.length < addresses.length && (
        <PressArea onPress={() => setShown(addresses)}>
          <Typography.BodyMBold>Вернуть адреса</Typography.BodyMBold>
        </PressArea>
      )}
    </View>
  );
};

const Carousels = () => (
  <>
    <Section title="CyclicCarousel, CarouselPaginator">
      <Endless />
    </Section>
    <Section title="Slider, SnapSlider">
      <Sliders />
    </Section>
    <Section title="SwipeToDelete">
      <Rows />
    </Section>
  </>
);

export default Carousels;
