import { useState } from 'react';
import { View } from 'react-native';
import { MeusDocumentosEntrada } from '@/club';
import {
  apiConvocatoriaDoEducando,
  apiEducandos,
  apiEeAceitarSugestao,
  apiEeDispensarSugestao,
  apiEeSugestoes,
  apiGuardianClaim,
  type Educando,
  type SugestaoClinica,
} from '@/data/api';
import { PRODUTO, temInstrumento } from '@/data/produto';
import { EscolarEntradas } from '@/guardians';
import { useCarregar } from '@/shell/carregar';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { type Navegar, useNavegar } from '@/shell/navegar';
import { useTheme } from '@/shell/tema';
import { appAlert, HeroCard, type IconName, Input, NavCard, PrimaryButton, SecondaryButton } from '@/ui';
import { dataLocal } from '@/ui/datas';
import { Caixa, Legenda, TextoDaCaixa, TituloDaCaixa } from './Caixa';
import { ConvocatoriaCard } from './Cartoes';
import { FaixasDaConta, Moldura, Pilha } from './Moldura';
import { diaMesAno, type PropsDaHome, primeiroNome } from './regras';
import { tokenDaSessao } from './sessao';

export function GuardianHome({ nome, agora }: PropsDaHome) {
  const { t } = useI18n();
  const { dados, estado, recarregar } = useCarregar(['educandos'], ({ token }) => apiEducandos(token));
  const [filho, ...outros] = dados?.educandos ?? [];
  return (
    <Moldura nome={nome} agora={agora} papel="home.roleEncarregado" faixas={<FaixasDaConta agora={agora} />}>
      {filho ? (
        <>
          <HeroCard
            eyebrow={t('home.eyebrowEducando')}
            title={filho.nome}
            subtitle={outros.length ? t('home.educandoMais', { n: outros.length }) : t('home.educandoSub')}
            icon="user"
          />
          <DoEducando filho={filho} agora={agora} temOutros={outros.length > 0} semRede={estado === 'erro'} />
        </>
      ) : (
        <SemEducando estado={estado} aoLigar={recarregar} />
      )}
    </Moldura>
  );
}

const ENTRADAS: readonly {
  icon: IconName;
  nome: 'Jogo' | 'Quem' | 'Clinico' | 'Analise' | 'Medicao' | 'Consent';
  abrir: (abrir: Navegar['abrir'], filho: { atletaId: string; nome: string }) => void;
}[] = [
  {
    icon: 'calendar',
    nome: 'Jogo',
    abrir: (abrir, { atletaId, nome }) => abrir('dia-de-jogo', { atletaId, nome: primeiroNome(nome) }),
  },
  { icon: 'whistle', nome: 'Quem', abrir: (abrir, { atletaId }) => abrir('ee-treinadores', { atletaId }) },
  { icon: 'book-2', nome: 'Clinico', abrir: (abrir, filho) => abrir('chat-clinico', filho) },
  { icon: 'activity', nome: 'Analise', abrir: (abrir, filho) => abrir('ee-analises', filho) },
  { icon: 'ruler-2', nome: 'Medicao', abrir: (abrir, filho) => abrir('ee-medicoes', filho) },
  { icon: 'shield-check', nome: 'Consent', abrir: (abrir, filho) => abrir('ee-consentimentos', filho) },
];
const COM_ANALISE = temInstrumento(PRODUTO, 'analiseDePose');

interface DoEducandoProps {
  filho: Educando;
  agora: Date;
  temOutros: boolean;
  /** The list of children itself could not be loaded again. */
  semRede: boolean;
}

function DoEducando({ filho, agora, temOutros, semRede }: DoEducandoProps) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const chamada = useCarregar(['convocatoria-do-educando', filho.atleta_id], ({ token }) =>
    apiConvocatoriaDoEducando(token, filho.atleta_id),
  );
  const { dados } = useCarregar(['sugestoes-ao-encarregado'], ({ token }) => apiEeSugestoes(token));
  const [respondidas, setRespondidas] = useState<readonly number[]>([]);

  const nome = primeiroNome(filho.nome);
  const entrada = { atletaId: filho.atleta_id, nome: filho.nome };
  // Without any network the last known call-up is better than none.
  const jogo = chamada.estado === 'erro' && !semRede ? null : chamada.dados?.convocatoria;
  const joga = jogo?.data === dataLocal(agora.toISOString());
  const respostas: Record<string, string> = { confirmado: t('home.eeVai'), nao_pode: t('home.eeNaoPode') };

  return (
    <Pilha>
      {dados?.sugestoes
        .filter((s) => !respondidas.includes(s.id))
        .map((s) => (
          <Sugestao
            key={s.id}
            sugestao={s}
            comNome={temOutros}
            aoResponder={() => setRespondidas((antes) => [...antes, s.id])}
          />
        ))}
      {jogo && (
        <ConvocatoriaCard
          jogo={jogo}
          legenda={t(joga ? 'home.eeJogaHoje' : 'home.eeConvocado', { nome })}
          resposta={respostas[jogo.resposta ?? ''] ?? t('home.eePorResponder')}
          onPress={() => abrir('dia-de-jogo', { atletaId: filho.atleta_id, nome })}
        />
      )}
      <EscolarEntradas />
      {ENTRADAS.filter((e) => e.nome !== 'Analise' || COM_ANALISE).map((e) => (
        <NavCard
          key={e.nome}
          wide
          icon={e.icon}
          title={t(`home.guardian${e.nome}Titulo`)}
          subtitle={t(`home.guardian${e.nome}Sub`)}
          onPress={() => e.abrir(abrir, entrada)}
        />
      ))}
      <MeusDocumentosEntrada />
    </Pilha>
  );
}

interface SugestaoProps {
  sugestao: SugestaoClinica;
  /** With several children the text says whom it is about. */
  comNome: boolean;
  aoResponder: () => void;
}

/** A coach's suggestion that a clinician should see an analysis; the guardian decides. */
function Sugestao({ sugestao, comNome, aoResponder }: SugestaoProps) {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const { abrir } = useNavegar();
  const { id, treinador, vista, em, atleta_id, atleta_nome } = sugestao;
  const { fazer } = useAcaoLocal(
    async (aceitar: boolean) => {
      const token = await tokenDaSessao();
      await (aceitar ? apiEeAceitarSugestao(token, id) : apiEeDispensarSugestao(token, id));
      aoResponder();
      if (aceitar) abrir('ee-partilhas', { atletaId: atleta_id, nome: atleta_nome });
    },
    { titulo: t('home.naoFoiPossivel'), semMensagem: t('home.comLigacao') },
  );
  const texto = [
    t('home.sugTexto', { treinador, vista }),
    em && t('home.sugData', { data: diaMesAno(em) }),
    comNome && t('home.sugAtleta', { atleta: atleta_nome }),
    '.',
  ];
  return (
    <Caixa borda={tokens.accent} fundo={tokens.accentSoft}>
      <Legenda icon="share" cor={tokens.accent}>
        {t('home.sugestaoTreinador')}
      </Legenda>
      <TextoDaCaixa>{texto.filter(Boolean).join('')}</TextoDaCaixa>
      <View style={{ flexDirection: 'row', gap: 10, marginTop: 4 }}>
        <View style={{ flex: 1 }}>
          <PrimaryButton label={t('home.aceitar')} onPress={() => void fazer(true)} />
        </View>
        <View style={{ flex: 1 }}>
          <SecondaryButton label={t('home.dispensar')} onPress={() => void fazer(false)} />
        </View>
      </View>
    </Caixa>
  );
}

/** The code is the way in for a guardian whose e-mail got lost. */
function SemEducando({ estado, aoLigar }: { estado: string; aoLigar: () => Promise<void> }) {
  const { t } = useI18n();
  const [codigo, setCodigo] = useState('');
  const { fazer, aFazer } = useAcaoLocal(
    async (limpo: string) => {
      const { educando: nome } = await apiGuardianClaim(await tokenDaSessao(), limpo);
      setCodigo('');
      await aoLigar();
      const texto = nome ? t('home.educandoLigadoNome', { nome }) : t('home.educandoLigadoGenerico');
      appAlert(t('home.educandoLigadoTitulo'), texto);
    },
    { titulo: t('home.naoLigar'), semMensagem: t('home.verificaCodigo') },
  );
  const ligar = () => {
    const limpo = codigo.trim().toUpperCase();
    if (limpo) void fazer(limpo);
  };
  const titulo = estado === 'erro' ? 'home.semLigacao' : estado === 'pronto' ? 'home.semEducando' : 'common.loading';
  return (
    <Caixa>
      <TituloDaCaixa>{t(titulo)}</TituloDaCaixa>
      <TextoDaCaixa>{t(estado === 'erro' ? 'home.semEducandoRede' : 'home.semEducandoTxt')}</TextoDaCaixa>
      {estado === 'pronto' && (
        <>
          <Input
            value={codigo}
            onChangeText={setCodigo}
            placeholder={t('home.phCodigoEducando')}
            autoCapitalize="characters"
            autoCorrect={false}
            onSubmitEditing={ligar}
            style={{ marginTop: 6 }}
          />
          <PrimaryButton label={t(aFazer ? 'home.aLigar' : 'home.ligarEducando')} onPress={ligar} />
        </>
      )}
    </Caixa>
  );
}
