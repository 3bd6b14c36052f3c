/*
 * Draws one page that shows the shared components with sample data, each group in a section with
 * its own heading. `Galeria` first lets `useEndereco` bring theme and language in line with the
 * address, then lays the sections out in a fixed order. A section that needs state, such as a
 * chosen chip or a date, keeps it to itself. The one state held above them is `arranque`: `Marca`
 * sets it through a callback, and the splash stays mounted until it reports that it is done.
 */
import { useLocalSearchParams } from 'expo-router';
import { type ReactNode, useEffect, useId, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { AnimatedSplash } from './AnimatedSplash';
import { appAlert, type BotaoDeAlerta } from './alerta';
import { BrandMark } from './BrandMark';
import { PrimaryButton, SecondaryButton } from './botoes';
import { CartaoDeAlerta } from './CartaoDeAlerta';
import { BackHeader, BrandHeader } from './cabecalhos';
import { Input, Label, SearchField, Toggle } from './campos';
import { HeroCard, NavCard } from './cartoes';
import { colors } from './colors';
import { CATEGORIA_COR, VEREDICTO_COR } from './constantes';
import { DatePicker } from './DatePicker';
import { EvolucaoChart } from './EvolucaoChart';
import { Badge, CategoryLabel, Chip } from './etiquetas';
import { Icon, type IconName } from './Icon';
import { ICONES } from './icones.dados';
import { ARRANQUE } from './marca';
import { Screen } from './Screen';
import { SUP } from './sup';
import { Text } from './Text';
import { UserAvatar } from './UserAvatar';

/**
 * For handlers that a component is given but that have nothing to do here.
 */
const nada = () => {};
/**
 * `as const` keeps each weight a literal type; as plain numbers they would no longer fit
 * `fontWeight`.
 */
const PESOS = [400, 500, 600, 700, 800] as const;

/** Theme and language from the address: `/galeria?tema=light&lang=en`. The edition is that of the phone. */
function useEndereco(): void {
  // `lang` becomes `lingua` because `useI18n` below also gives a `lang`. The type argument checks
  // nothing at run time, so the values are compared before use.
  const { tema, lang: lingua } = useLocalSearchParams<{ tema?: string; lang?: string }>();
  const { pref, setPref } = useTheme();
  const { lang, setLang } = useI18n();
  // Without a dependency list this runs after each render, so the address wins over a preference
  // that changes while the page is open. The comparisons with `pref` and `lang` end it: with
  // `tema=light` and a dark preference, `setPref` is called, and once `pref` is light nothing more
  // is set. A missing or unknown value, such as `tema=blue`, changes nothing.
  useEffect(() => {
    if ((tema === 'light' || tema === 'dark') && tema !== pref) setPref(tema);
    if ((lingua === 'pt' || lingua === 'en') && lingua !== lang) setLang(lingua);
  });
}

/** Every shared component in every state, for whoever designs and for screenshot tests. */
export function Galeria() {
  useEndereco();
  const [arranque, setArranque] = useState(false);
  // The splash is a sibling of `Screen`, not a child, so it isn't laid out among the sections.
  // `onDone` unmounts it, and the next press mounts a new one that starts from the beginning.
  return (
    <>
      <Screen>
        <BackHeader title="Galeria" />
        <Marca aoArrancar={() => setArranque(true)} />
        <Cabecalhos />
        <Cartoes />
        <Botoes />
        <Campos />
        <Etiquetas />
        <Alertas />
        <Datas />
        <Curvas />
        <Letra />
        <Icones />
        <Cores />
      </Screen>
      {arranque && <AnimatedSplash onDone={() => setArranque(false)} />}
    </>
  );
}

/**
 * `nome` is both the visible heading and the accessible name of the region, so a section can be
 * found by role and name.
 */
function Seccao({ nome, children }: { nome: string; children: ReactNode }) {
  const { tokens } = useTheme();
  return (
    <View role="region" aria-label={nome} style={{ gap: 12, marginBottom: 32 }}>
      <Text role="heading" style={{ fontSize: 15, fontWeight: 800, color: tokens.accent }}>
        {nome}
      </Text>
      {children}
    </View>
  );
}

/**
 * Wraps, so that samples too wide for one line go on to the next.
 */
const Fila = ({ children }: { children: ReactNode }) => <View style={estilos.fila}>{children}</View>;

function Marca({ aoArrancar }: { aoArrancar: () => void }) {
  // `fundo` falls back to `colors.bg` only where `ARRANQUE` leaves it undefined.
  const { imagem, largura, altura, fundo = colors.bg } = ARRANQUE;
  // The picture stands still here, at its own size and on its own background, while the button
  // below plays the animated one over the page.
  return (
    <Seccao nome="BrandMark · AnimatedSplash">
      <Fila>
        <BrandMark />
        <BrandMark size={56} />
        <BrandMark size={112} />
      </Fila>
      <View style={[estilos.arranque, { backgroundColor: fundo }]}>
        <Image source={imagem} style={{ width: largura, height: altura }} />
      </View>
      <SecondaryButton icon="player-play" label="AnimatedSplash" onPress={aoArrancar} />
    </Seccao>
  );
}

function Cabecalhos() {
  const { t } = useI18n();
  // These headers get an `onBack`, unlike the one at the top of the page, so both forms can be
  // seen.
  return (
    <Seccao nome="BackHeader · BrandHeader · UserAvatar">
      <BackHeader title={t('conta.titulo')} onBack={nada} />
      <BackHeader title={t('home.portaTitulo')} onBack={nada} />
      <BrandHeader initial="ana" onAvatarPress={nada} />
      <Fila>
        <UserAvatar initial="" />
        <UserAvatar initial="ana" />
        <UserAvatar initial="ana" size={48} dourado />
      </Fila>
    </Seccao>
  );
}

function Cartoes() {
  const { t } = useI18n();
  // The hero cards differ in eyebrow and icon. The first two `NavCard`s share a row, the `wide`
  // ones take one each, and the badges 3 and 12 show one digit and two.
  return (
    <Seccao nome="HeroCard · NavCard">
      <HeroCard
        eyebrow={t('home.coachEyebrow')}
        title={t('home.coachHeroTitle')}
        subtitle={t('home.coachHeroSub')}
        onPress={nada}
      />
      <HeroCard title={t('home.athleteHeroTitle')} subtitle={t('home.athleteHeroSub')} icon="target" onPress={nada} />
      <View style={{ flexDirection: 'row', gap: 12 }}>
        <NavCard icon="users" title={t('conta.titulo')} subtitle={t('home.clubeSub')} onPress={nada} />
        <NavCard icon="calendar" title={t('conta.seguranca')} subtitle={t('home.casa')} badge={3} onPress={nada} />
      </View>
      <NavCard wide icon="shield" title={t('conta.seguranca')} subtitle={t('home.clubeSub')} onPress={nada} />
      <NavCard wide icon="inbox" title={t('conta.titulo')} subtitle={t('home.clubeSub')} badge={12} onPress={nada} />
    </Seccao>
  );
}

function Botoes() {
  const { t } = useI18n();
  // The button with `block={false}` stands in a `Fila`, apart from those placed straight in the
  // section, so that both widths can be compared.
  return (
    <Seccao nome="PrimaryButton · SecondaryButton">
      <PrimaryButton label={t('common.save')} onPress={nada} />
      <PrimaryButton icon="player-play" label={t('home.portaEntrar')} onPress={nada} />
      <Fila>
        <PrimaryButton block={false} icon="plus" label={t('common.add')} onPress={nada} />
      </Fila>
      <SecondaryButton label={t('common.cancel')} onPress={nada} />
      <SecondaryButton icon="refresh" label={t('common.retry')} onPress={nada} />
      <SecondaryButton disabled icon="download" label={t('common.loading')} onPress={nada} />
    </Seccao>
  );
}

function Campos() {
  const { t } = useI18n();
  const [procura, setProcura] = useState('');
  // One state drives both toggles in opposition, so that on and off are in view together. The
  // second shows `!ligado` and must invert what it reports: turned on, it gives true, stores
  // false, and the first goes off.
  const [ligado, setLigado] = useState(true);
  // Ties the `Label` to its `Input` through `aria-labelledby`; a generated id can't clash with
  // another on the page.
  const id = useId();
  return (
    <Seccao nome="Label · Input · SearchField · Toggle">
      <View>
        <Label id={id}>{t('conta.meuPerfil')}</Label>
        <Input aria-labelledby={id} defaultValue="Ana Marques" />
      </View>
      <Input placeholder={t('home.phCodigoEducando')} />
      <Input aria-label={t('conta.seguranca')} secureTextEntry defaultValue="segredo" />
      <Input placeholder={t('home.comLigacao')} multiline numberOfLines={3} />
      <SearchField value={procura} onChangeText={setProcura} />
      <Fila>
        <Toggle label={t('common.yes')} value={ligado} onValueChange={setLigado} />
        <Toggle label={t('common.no')} value={!ligado} onValueChange={(valor) => setLigado(!valor)} />
      </Fila>
    </Seccao>
  );
}

function Etiquetas() {
  const { t } = useI18n();
  // Holds the translation key, not the text, so the choice outlasts a change of language. A press
  // on the active chip leaves it active.
  const [escolhido, escolher] = useState('home.casa');
  // Only the third chip, at index 2, gets a dot. The two colour maps are merged before they are
  // listed, so a name present in both would appear once, with the colour from `VEREDICTO_COR`.
  return (
    <Seccao nome="Chip · Badge · CategoryLabel">
      <Fila>
        {(['home.casa', 'home.fora', 'common.done'] as const).map((chave, i) => (
          <Chip
            key={chave}
            label={t(chave)}
            active={escolhido === chave}
            dot={i === 2 ? CATEGORIA_COR.forca : undefined}
            onPress={() => escolher(chave)}
          />
        ))}
      </Fila>
      <Fila>
        <Badge label="solid" tone="solid" />
        <Badge label="soft" />
        <Badge label="muted" tone="muted" />
        <Badge label="outline" tone="outline" />
      </Fila>
      <Fila>
        {Object.entries({ ...CATEGORIA_COR, ...VEREDICTO_COR }).map(([nome, cor]) => (
          <CategoryLabel key={nome} color={cor} label={nome} />
        ))}
      </Fila>
    </Seccao>
  );
}

function Alertas() {
  const { t } = useI18n();
  const cancelar: BotaoDeAlerta = { text: t('common.cancel'), style: 'cancel' };
  // From a bare title up to three buttons. The list is built on each render, so its texts follow
  // the language. The titles serve as keys below and must differ from one another. The destructive
  // button opens a second alert from the first one's handler.
  const exemplos: { titulo: string; texto?: string; botoes?: BotaoDeAlerta[] }[] = [
    { titulo: t('common.sessionExpired') },
    { titulo: t('home.naoLigar'), texto: t('home.verificaCodigo'), botoes: [cancelar, { text: t('common.retry') }] },
    {
      titulo: t('conta.terminarSessao'),
      texto: t('conta.terminarBody'),
      botoes: [
        cancelar,
        { text: t('conta.terminar'), style: 'destructive', onPress: () => appAlert(t('common.done')) },
      ],
    },
    {
      titulo: t('common.confirm'),
      botoes: [t('common.edit'), t('common.add'), t('common.save')].map((text) => ({ text })),
    },
  ];
  // Each example comes twice: as a card drawn in the page, and as a button that opens the same
  // content through `appAlert`. The two lists are separate arrays, so using the same titles as
  // keys in both is no clash.
  return (
    <Seccao nome="appAlert">
      {exemplos.map(({ titulo, texto, botoes }) => (
        <CartaoDeAlerta key={titulo} title={titulo} message={texto} buttons={botoes} aoEscolher={nada} />
      ))}
      {exemplos.map(({ titulo, texto, botoes }) => (
        <SecondaryButton key={titulo} label={`appAlert: ${titulo}`} onPress={() => appAlert(titulo, texto, botoes)} />
      ))}
    </Seccao>
  );
}

function Datas() {
  // A leap day, which a picker has to offer for 2012 but not for 2011 or 2013. The second picker
  // reports to `nada`, so its value stays as it is whatever is picked.
  const [data, setData] = useState('2012-02-29');
  return (
    <Seccao nome="DatePicker">
      <DatePicker value={data} onChange={setData} />
      <DatePicker value="" onChange={nada} />
    </Seccao>
  );
}

function Curvas() {
  const { tokens } = useTheme();
  const cores = { accent: tokens.accent, line: tokens.line, muted: tokens.textMuted };
  // After an ordinary series come the edge cases: equal values, whose range is 5 - 5 = 0, a single
  // value, with 1 - 1 = 0 steps to draw, and none at all. A scale that divided by the range or by
  // the steps would fail on them.
  return (
    <Seccao nome="EvolucaoChart">
      <EvolucaoChart values={[12, 14, 13, 17, 16, 21]} {...cores} />
      <EvolucaoChart values={[5, 5, 5]} height={80} {...cores} />
      <EvolucaoChart values={[1]} height={40} {...cores} />
      <EvolucaoChart values={[]} height={40} {...cores} />
    </Seccao>
  );
}

function Letra() {
  const { tokens } = useTheme();
  // Each line starts with its own weight, and the sample words carry accents and cedillas, so a
  // font that lacks them shows it.
  return (
    <Seccao nome="Text">
      {PESOS.map((fontWeight) => (
        <Text key={fontWeight} style={{ fontSize: 18, fontWeight, color: tokens.text }}>
          {fontWeight} Ação, reação, distância
        </Text>
      ))}
    </Seccao>
  );
}

function Icones() {
  const { tokens } = useTheme();
  // The names come from `ICONES` itself, so a new icon turns up here unasked. `Object.keys` gives
  // plain strings, hence the cast to `IconName`.
  return (
    <Seccao nome="Icon">
      <View style={estilos.grelha}>
        {(Object.keys(ICONES) as IconName[]).map((nome) => (
          <View key={nome} style={estilos.icone}>
            <Icon name={nome} size={28} color={tokens.text} />
            <Text numberOfLines={1} style={{ fontSize: 9, color: tokens.textMuted }}>
              {nome}
            </Text>
          </View>
        ))}
      </View>
    </Seccao>
  );
}

function Cores() {
  const { tokens } = useTheme();
  // `SUP` also holds values that aren't strings, which can't be painted as a swatch. The type
  // guard tells the compiler that what remains are pairs of strings.
  const umas = Object.entries(SUP).filter((par): par is [string, string] => typeof par[1] === 'string');
  // Each group takes its first name as key, so no two groups may begin with the same one. The
  // muted border keeps a swatch visible when its colour equals the background.
  return (
    <Seccao nome="tokens · SUP · colors">
      {[Object.entries(tokens), umas, Object.entries(colors)].map((cores) => (
        <View key={cores[0]?.[0]} style={estilos.grelha}>
          {cores.map(([nome, cor]) => (
            <View key={nome} style={estilos.icone}>
              <View style={[estilos.amostra, { backgroundColor: cor, borderColor: tokens.textMuted }]} />
              <Text numberOfLines={1} style={{ fontSize: 9, color: tokens.textMuted }}>
                {nome}
              </Text>
            </View>
          ))}
        </View>
      ))}
    </Seccao>
  );
}

/**
 * An `icone` cell takes 20%, so five fill a line. `grelha` therefore has only a `rowGap`: a gap
 * between columns would exceed 100% and push the fifth cell down.
 */
const estilos = StyleSheet.create({
  fila: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  arranque: { alignItems: 'center', paddingVertical: 40, borderRadius: 16 },
  grelha: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 14 },
  icone: { width: '20%', alignItems: 'center', gap: 4 },
  amostra: { width: 44, height: 28, borderRadius: 6, borderWidth: StyleSheet.hairlineWidth },
});
