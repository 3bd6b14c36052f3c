import { View } from 'react-native';
import { useI18n } from '@/shell/i18n';
import {
  Avatar,
  BackHeader,
  Badge,
  BotaoDeIcone,
  BrandHeader,
  Cartao,
  CartaoQueAbre,
  Fila,
  Grupo,
  HeroCard,
  Icon,
  Ligacao,
  Linha,
  NavCard,
  Separador,
  SeparadorVertical,
  Text,
  UserAvatar,
  useAbertura,
} from '@/ui';
import { FotoEditavel } from '@/ui/FotoEditavel';
import { nada, Seccao } from './Seccao';

export function Cartoes() {
  const { t } = useI18n();
  const texto = <Text letra="nota">{t('conta.terminarBody')}</Text>;
  return (
    <Seccao nome="Cartao">
      <Cartao title="title">{texto}</Cartao>
      <Cartao title="icon · cor · onPress" icon="calendar" cor="accent" onPress={nada}>
        {texto}
      </Cartao>
      {(['bom', 'aviso', 'mau', 'info'] as const).map((cor) => (
        <Cartao key={cor} title={`tinta · ${cor}`} icon="bulb" cor={cor} tinta>
          {texto}
        </Cartao>
      ))}
    </Seccao>
  );
}

export function Linhas() {
  const { t } = useI18n();
  return (
    <Seccao nome="Linha · Separador · SeparadorVertical">
      <Linha icon="settings" title="icon · abre" abre onPress={nada} />
      <Linha icon="lock" cor="textMuted" title="cor · subtitle" subtitle={t('conta.terminarBody')} />
      <Linha icon="alert-triangle" perigo title="perigo" subtitle={t('configuracoes.forceResyncSub')} onPress={nada} />
      <Linha
        inicio={<Avatar nome="Ana Marques" />}
        title="inicio · fim"
        fim={<Ligacao label={t('common.edit')} onPress={nada} />}
        onPress={nada}
      >
        <Badge label="children" />
      </Linha>
      <Cartao gap={0}>
        <Linha simples title="simples" subtitle="2026-03-14" fim={<Text letra="titulo">182 cm</Text>} />
        <Separador />
        <Linha simples title="simples" fim={<BotaoDeIcone icon="x" label={t('common.close')} onPress={nada} />} />
        <Separador />
        <Fila gap={12} style={{ paddingTop: 12 }}>
          <Text letra="titulo">182 cm</Text>
          <SeparadorVertical />
          <Text letra="titulo">74 kg</Text>
        </Fila>
      </Cartao>
    </Seccao>
  );
}

/** The gallery itself is a `Lista`, and ends in its rows. */
export function Listas() {
  const { t } = useI18n();
  const abertura = useAbertura(1);
  return (
    <Seccao nome="Grupo · CartaoQueAbre · Lista">
      <Grupo>
        <Linha simples title="Ana Marques" subtitle="2026-03-14" />
        <Linha simples title="Rui" fim={<BotaoDeIcone icon="x" label={t('common.close')} onPress={nada} />} />
      </Grupo>
      <CartaoQueAbre title="CartaoQueAbre" abertura={abertura}>
        <Text letra="nota">{t('conta.terminarBody')}</Text>
      </CartaoQueAbre>
    </Seccao>
  );
}

const SEM_FOTO = { versao: 0, existe: false, saber: nada, mudou: nada };

export function Avatares() {
  return (
    <Seccao nome="Avatar · UserAvatar · FotoEditavel">
      <Fila quebra gap={12}>
        <Avatar nome="Ana Marques" size={28} />
        <Avatar nome="Rui" />
        <Avatar nome="" />
        <Avatar nome="Ana Marques" size={72} />
        <Avatar nome="" quadrado>
          <Icon name="shield" />
        </Avatar>
      </Fila>
      <Fila gap={12}>
        <UserAvatar initial="" />
        <UserAvatar initial="ana" />
        <UserAvatar initial="ana" size={48} dourado />
        <FotoEditavel label="FotoEditavel" nome="Ana" uri="" foto={SEM_FOTO} size={60} aFazer={false} onPress={nada} />
      </Fila>
    </Seccao>
  );
}

export function Cabecalhos() {
  const { t } = useI18n();
  return (
    <Seccao nome="BackHeader · BrandHeader">
      <BackHeader title={t('conta.titulo')} onBack={nada} />
      <BackHeader title={t('home.portaTitulo')} onBack={nada} />
      <BrandHeader initial="ana" onAvatarPress={nada} />
    </Seccao>
  );
}

export function Destaques() {
  const { t } = useI18n();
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
