import {IconNames} from '@lmco/dsgn-sstm';
import {
  CarouselFooter,
  ContentFooter,
  DefaultLayout,
  Divider,
  Island,
  LineDashes,
  ListItem,
  SectionContainer,
  Separator,
  SmallLayout,
  Square,
  TaskRow,
  Typography,
  WithAnimatedPressableAction,
  WithSeparator,
} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {Section} from '../parts';

const product = {
  height: 152,
  imageBlock: (
    <View style={{paddingHorizontal: 16}}>
      <Square width={72} radius={12} backgroundColor="#D3FAD6" />
    </View>
  ),
  descriptionBlock: <Typography.BodyM>Творог мягкий «Деревенский двор» 5 %, 200 г</Typography.BodyM>,
  productCounterBlock: <Typography.BodyMBold>− 1 +</Typography.BodyMBold>,
};

const Layout = () => (
  <>
    <Section title="Island" on="page">
      <Island title={{title: {text: 'Как добраться', style: 'mh4'}}}>
        <SectionContainer title="Адрес" text="Москва, Мытная улица, 62, подъезд со двора" />
        <SectionContainer title="Часы работы" text="Ежедневно с 9:00 до 22:00" hasMarginTop />
      </Island>
      <Island title={{title: {text: 'Только заголовок', style: 'mh4'}}} />
    </Section>
    <Section title="ListItem">
      <View style={{margin: -16}}>
        <ListItem title="Правила программы" iconName={IconNames.chevronsChevronRight16} />
        <ListItem
          title="Обработка персональных данных и согласие на получение рассылок"
          iconName={IconNames.chevronsChevronRight16}
        />
        <ListItem title="Без линии" hideBorder />
      </View>
    </Section>
    <Section title="TaskRow">
      <TaskRow text="Заказов в этом месяце" description="3 из 5" color="#4BE340" />
      <TaskRow text="Оцените последний заказ и получите бонусы" description="до 31 декабря" color="#F2A405" />
    </Section>
    <Section title="Линии">
      <Divider />
      <Divider borderStyle="dashed" color="#646E75" />
      <LineDashes />
      <Separator />
      <WithSeparator showSeparator>
        <Typography.BodyM>Строка с линией под ней</Typography.BodyM>
      </WithSeparator>
    </Section>
    <Section title="WithAnimatedPressableAction" isRow>
      <WithAnimatedPressableAction
        backgroundColor="#F2F5F7"
        containerStyle={{borderRadius: 100, paddingHorizontal: 20, paddingVertical: 12}}
      >
        <Typography.BodyMBold>Нажмите и подержите</Typography.BodyMBold>
      </WithAnimatedPressableAction>
    </Section>
    <Section title="DefaultLayout и SmallLayout: товар есть и товара нет">
      <DefaultLayout {...product} />
      <DefaultLayout {...product} showDisabledView />
      <SmallLayout {...product} />
      <SmallLayout {...product} showDisabledView />
    </Section>
    <Section title="Конец списка" on="page">
      <ContentFooter isVisible />
      <View style={{height: 120, alignSelf: 'flex-start'}}>
        <CarouselFooter title="Все магазины" />
      </View>
    </Section>
  </>
);

export default Layout;
