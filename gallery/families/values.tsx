import {useSharedValue, withTiming} from '@lmco/core-animation/views';
import {EIllustrations, IconNames, lightColors, OlderIconNames} from '@lmco/dsgn-sstm';
import {
  CircularProgress,
  CollapsibleBlock,
  CopyableField,
  DescriptionText,
  DottedProgressBar,
  EdgeValue,
  ExpandableText,
  FormattedPrice,
  IconsProgressBar,
  IconWithNumber,
  InfoLine,
  InfoList,
  LineSvg,
  MainTextRow,
  Progress,
  ProgressBar,
  ProgressIndicator,
  RatingBar,
  RedesignCostRow,
  StepProgressBar,
  StepSvg,
  Subtitle,
  TableRow,
  TimerProgressBar,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {useEffect} from 'react';
import {View} from 'react-native';
import {Section} from '../parts';

const {surface, text} = lightColors;

const composition =
  'Молоко нормализованное пастеризованное, закваска на чистых культурах молочнокислых бактерий, ферментный препарат микробного происхождения, уплотнитель хлорид кальция, соль пищевая, краситель аннато. Может содержать следы орехов. Хранить при температуре от 0 до 6 °C и относительной влажности воздуха не более 85 %.';

const facts = [
  ['Производитель', '«Киприно», Алтайский край'],
  ['Жирность', '50 %'],
  ['Условия хранения', 'При температуре от 0 до 6 °C'],
  ['Масса', '150 г'],
] as const;

const Rings = () => {
  const outer = useSharedValue(0);
  const inner = useSharedValue(0);
  useEffect(() => {
    outer.set(withTiming(0.75, {duration: 600}));
    inner.set(withTiming(0.4, {duration: 600}));
  }, [outer, inner]);
  return (
    <CircularProgress outerProgress={outer} innerProgress={inner}>
      <Typography.H4Bold>3/4</Typography.H4Bold>
    </CircularProgress>
  );
};

const Values = () => (
  <>
    <Section title="FormattedPrice, EdgeValue, RatingBar" isRow>
      <FormattedPrice price={1234.5} />
      <FormattedPrice price={1234} />
      <FormattedPrice price={12990.9} isCrossed />
      <EdgeValue value="150 ₽" />
      <EdgeValue value="9 000 ₽" size="m" color="secondary" />
      <RatingBar value={3.2} />
      <IconWithNumber icon={OlderIconNames.star} value="4,8" />
      <IconWithNumber icon={OlderIconNames.review} value={1204} withMargin />
    </Section>
    <Section title="RedesignCostRow">
      <RedesignCostRow title="Товары" value="2 340,50 ₽" crossedOutValue="2 790 ₽" />
      <RedesignCostRow
        title="Скидка с картой партнёра и промокод на первый заказ из этого магазина"
        value="−450 ₽"
        isDiscount
        icons={[{name: IconNames.notificationInfo16, color: text.textTertiary}]}
      />
      <RedesignCostRow title="Доставка" isFree />
    </Section>
    <Section title="TableRow">
      <View>
        {facts.map(([label, value]) => (
          <TableRow key={label} rowTitle={label} rowValue1={value} textSize="m" size="s" />
        ))}
      </View>
    </Section>
    <Section title="TableRow, inverse" on="dark">
      <TableRow rowTitle="Масса" rowValue1="150 г" rowValue2="2 шт." componentStyle="inverse" />
    </Section>
    <Section title="CopyableField">
      <CopyableField title="Номер заказа" value="104-882-316" />
      <CopyableField title="Ключ" value="a81f-0c2e-77d1-4b3e-9d20-55c1-0aa3-18fe-6c77-b2d4" isScrollable />
      <CopyableField title="Промокод" optionalText="Ещё не получен" />
    </Section>
    <Section title="InfoList, InfoLine">
      <InfoList
        texts={[
          {
            title: 'Быстрая доставка',
            description: 'От 30 минут в пределах города',
            icon: String(EIllustrations.IllustrationMPhoneSuccess),
          },
          {
            title: 'Всегда свежее',
            description: 'Вернём деньги, если что-то не понравится',
            icon: '/none.png',
          },
        ]}
      />
      <View>
        <InfoLine icon={IconNames.lineTime24} text="Привезём сегодня с 14:00 до 16:00" isBold />
        <InfoLine icon={IconNames.deliveryPin24} text="Кронверкский проспект, 49, подъезд 2, квартира 31" />
        <InfoLine icon={IconNames.offerGift24} text="Подарок к заказу от 3 000 ₽" isLast />
      </View>
    </Section>
    <Section title="Тексты">
      <DescriptionText title="Состав" text="Молоко, закваска, соль" />
      <Subtitle subtitle="Товары со скидкой" subtitleLeftIcon={IconNames.offerDiscountRound24} />
      <MainTextRow text="Санкт-Петербург, Кронверкский проспект, 49, литера А" canCopy />
    </Section>
    <Section title="ExpandableText, CollapsibleBlock">
      <ExpandableText sections={[{text: composition}]} characterLimit={120} />
      <CollapsibleBlock
        text={composition}
        rows={facts.map(([label, value]) => (
          <TableRow key={label} rowTitle={label} rowValue1={value} textSize="m" size="s" />
        ))}
      />
    </Section>
    <Section title="ProgressBar, TimerProgressBar">
      <ProgressBar value={0} barColor={surface.surfaceAccent} />
      <ProgressBar value={64} barColor={surface.surfaceAccent} />
      <TimerProgressBar progressPercent={40} />
    </Section>
    <Section title="Шаги">
      <StepProgressBar maxSteps={5} currentStep={2} colorType="low" />
      <StepProgressBar maxSteps={4} currentStep={0} colorType="medium" />
      <StepProgressBar maxSteps={5} colorType="high" />
      <DottedProgressBar maxCount={1} currentCount={0} activeColor={surface.surfaceAccentBlue} />
      <ProgressIndicator length={5} active={3} />
      <IconsProgressBar
        points={{
          icons: [IconNames.documentsDocument24, IconNames.catalogCartCheck24, IconNames.deliveryPin24],
          iconActiveIndex: 1,
          lineAcitveIndex: 1,
        }}
        activeColor={surface.surfaceBadgeGreen}
        inactiveColor={surface.surfaceAdditional}
      />
      <View style={{flexDirection: 'row', alignItems: 'center'}}>
        <Progress.Vertex icon={IconNames.notificationCheckRound16} text="0 ₽" />
        <Progress.Line />
        <Progress.Vertex text="700 ₽" />
        <Progress.Line type="secondary" />
        <Progress.Vertex type="secondary" text="1 500 ₽" />
        <Progress.Line type="secondary" />
        <Progress.Vertex type="secondary" />
      </View>
      <LineSvg color={text.textTertiary} isDashed />
    </Section>
    <Section title="StepSvg, CircularProgress" isRow>
      <StepSvg type="fulfilled" />
      <StepSvg />
      <Rings />
    </Section>
  </>
);

export default Values;
