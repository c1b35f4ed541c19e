import {EIllustrations} from '@lmco/dsgn-sstm';
import {
  FooterLoader,
  FullScreenLoader,
  ListEmpty,
  ListEmptyComponent,
  Loader,
  LoaderWrapper,
  Loading,
  LXSpinner,
  NoInternetPage,
  Typography,
  ZeroScreen,
} from '@lmco/dsgn-sstm/views';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';
import {Section} from '../parts';

const nothing = () => {};

/** The height of a phone's screen without its bars. */
const Screen = ({height = 600, children}: PropsWithChildren<{height?: number}>) => (
  <View style={{height, margin: -16}}>{children}</View>
);

const States = () => (
  <>
    <Section title="Loader" isRow>
      <Loader size="xs" />
      <Loader size="s" />
      <Loader size="m" />
      <Loader size="l" />
      <Loader size="l" loaderStyle="secondary" />
      <Loader size="l" loaderStyle="tertiary" />
      <LXSpinner size={40} color="#05727E" />
    </Section>
    <Section title="Loader white" on="dark">
      <Loader size="l" loaderStyle="white" />
    </Section>
    <Section title="FullScreenLoader поверх содержимого">
      <Screen height={200}>
        <Typography.BodyM style={{padding: 16}}>
          Курьер позвонит за несколько минут до приезда. Если планы изменились, выберите другое время
        </Typography.BodyM>
        <FullScreenLoader />
      </Screen>
    </Section>
    <Section title="LoaderWrapper, Loading, FooterLoader">
      <View>
        <LoaderWrapper isLoading>
          <Typography.BodyM>Содержимое под загрузкой остаётся на своём месте</Typography.BodyM>
          <Typography.BodyM>и не перерисовывается</Typography.BodyM>
        </LoaderWrapper>
      </View>
      <View style={{height: 80}}>
        <Loading />
      </View>
      <FooterLoader isLoading />
    </Section>
    <Section title="NoInternetPage" on="page">
      <Screen>
        <NoInternetPage onRefresh={nothing} onBackPress={nothing} />
      </Screen>
    </Section>
    <Section title="NoInternetPage загружает, на низком экране" on="page">
      <Screen height={340}>
        <NoInternetPage onRefresh={nothing} isLoading />
      </Screen>
    </Section>
    <Section title="ZeroScreen">
      <Screen>
        <ZeroScreen
          illustration={EIllustrations.IllustrationRedesignZeroScreenEmpty}
          title="В корзине пока пусто"
          subtitle="Загляните в каталог: там свежие фрукты, ужин на сегодня и подарок для соседки с третьего этажа"
          primaryButton={{title: {text: 'Перейти к покупкам', style: 'semibold'}}}
        />
      </Screen>
    </Section>
    <Section title="ListEmpty с двумя кнопками">
      <ListEmpty
        emptyImage={EIllustrations.IllustrationRedesignZeroScreenNotFound}
        title="Ничего не нашлось"
        description="Проверьте, нет ли опечатки, или поищите в других магазинах"
        buttonText="Искать во всех магазинах"
        onPress={nothing}
        textButtonTitle="Сбросить фильтры"
        onPressTextButton={nothing}
      />
    </Section>
    <Section title="ListEmptyComponent без кнопок" on="page">
      <ListEmptyComponent
        hasTabs
        emptyImage={EIllustrations.IllustrationRedesignZeroScreenFavoriteProducts}
        title="На этот день доставки уже разобрали"
        description="Выберите другой день"
        backgroundColor="surfacePrimary"
      />
    </Section>
  </>
);

export default States;
