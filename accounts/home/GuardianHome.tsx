/*
 * Draws a guardian's home around one chosen child. The list of children and the remembered id
 * together decide `filho`, whose entries stand below, while suggestions and call-ups wait for an
 * answer whichever child is chosen. Choosing a child replaces the id in the local load and in the
 * settings, and the new render follows from it. Without a child, the same load goes to
 * SemEducando, which tells loading, failure and an empty list apart.
 */
import { MeusDocumentosEntrada } from '@/club';
import { apiConvocatoriaDoEducando, type Educando } from '@/data/api';
import { hoje } from '@/data/dias';
import { PRODUTO, temInstrumento } from '@/data/produto';
import { getSetting, setSetting } from '@/data/store';
import { EscolarEntradas, useEducandos } from '@/guardians';
import { useCarregar, useCarregarLocal } from '@/shell/carregar';
import { useEcrasAPostos } from '@/shell/ecrasAPostos';
import { useI18n } from '@/shell/i18n';
import { type Navegar, useNavegar } from '@/shell/navegar';
import { type IconName, NavCard, Pilha, Tardios, Text } from '@/ui';
import { ResguardoAoMudar } from '@/ui/Resguardo';
import { faixasDaConta } from '../faixas/faixasDaConta';
import { CartaoDosEducandos } from './CartaoDosEducandos';
import { ConvocatoriaCard } from './ConvocatoriaCard';
import { Moldura } from './Moldura';
import { nomesCurtos, type PropsDaHome } from './regras';
import { SemEducando } from './SemEducando';
import { Sugestoes, useSugestoes } from './Sugestoes';

/**
 * Serves both as the key of the local load and as the name of the setting; under another name,
 * choices already stored would no longer be found.
 */
const ESCOLHIDO = 'educandoEscolhido';

/** The child whom the home speaks of, until the guardian chooses another one. */
function useEscolhido() {
  const { dados: escolhido, substituir } = useCarregarLocal([ESCOLHIDO], () => getSetting(ESCOLHIDO));
  // Neither call is awaited: the loaded value is replaced first, and the write to the settings
  // follows on its own.
  const escolher = (atletaId: string) => {
    void substituir(atletaId);
    setSetting(ESCOLHIDO, atletaId).catch(() => {}); // The choice still holds for this run.
  };
  return { escolhido, escolher };
}

export function GuardianHome({ nome, agora }: PropsDaHome) {
  const carga = useEducandos();
  const sugestoes = useSugestoes();
  const { escolhido, escolher } = useEscolhido();
  const educandos = carga.dados?.educandos ?? [];
  // A remembered id may match no child, for instance before a first choice; then the first of the
  // list stands in. With an empty list this is undefined, and the render below depends on that.
  const filho = educandos.find(({ atleta_id }) => atleta_id === escolhido) ?? educandos[0];
  // With a single child, names are left out of the suggestions, the school entries and the
  // heading, as there is nobody to mix up.
  const varios = educandos.length > 1;
  // Keyed by `atleta_id`: Maria João, Maria Inês and Tomé Reis give two whole names and "Tomé".
  const nomes = nomesCurtos(educandos);

  // What waits for an answer, of whichever child: it shows until it has one.
  const cartoes = {
    sugestoes: <Sugestoes {...sugestoes} comNome={varios} />,
    ...Object.fromEntries(
      educandos.map((educando) => [
        `jogo ${educando.atleta_id}`,
        <JogoDoEducando
          key={educando.atleta_id}
          atletaId={educando.atleta_id}
          nome={nomes[educando.atleta_id] ?? ''}
          agora={agora}
          semRede={carga.estado === 'erro'}
        />,
      ]),
    ),
    escolar: <EscolarEntradas nomes={varios ? nomes : undefined} />,
  };
  return (
    <Moldura nome={nome} agora={agora} papel="home.roleEncarregado" faixas={faixasDaConta(agora)}>
      {filho ? (
        <>
          <CartaoDosEducandos educandos={educandos} nomes={nomes} filho={filho} escolher={escolher} carga={carga} />
          <Tardios nome="educando" cartoes={cartoes}>
            <Entradas filho={filho} nome={nomes[filho.atleta_id] ?? ''} comNome={varios} />
          </Tardios>
          {/*
           * A second tap would answer what has taken the place of an answered one, or has moved with a longer name.
           */}
          <ResguardoAoMudar de={`${sugestoes.respondidas} ${filho.atleta_id}`} />
        </>
      ) : (
        <SemEducando carga={carga} />
      )}
    </Moldura>
  );
}

interface JogoDoEducandoProps {
  atletaId: string;
  nome: string;
  /**
   * Compared by calendar day with the match, to choose between "plays today" and "called up".
   */
  agora: Date;
  /** The list of children itself could not be loaded again. */
  semRede: boolean;
}

/** A child's next call-up. */
function JogoDoEducando({ atletaId, nome, agora, semRede }: JogoDoEducandoProps) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  // The child's id is part of the key, so that siblings do not share one call-up.
  const chamada = useCarregar(['convocatoria-do-educando', atletaId], ({ token }) =>
    apiConvocatoriaDoEducando(token, atletaId),
  );
  // Without any network the last known call-up is better than none.
  const jogo = chamada.estado === 'erro' && !semRede ? null : chamada.dados?.convocatoria;
  // Nothing is drawn without data, without a call-up, or when this load failed although the list
  // of children came through.
  if (!jogo) return null;
  // An answer that is null or not listed here finds no text, and the card then says that it is
  // still to be answered.
  const respostas: Record<string, string> = { confirmado: t('home.eeVai'), nao_pode: t('home.eeNaoPode') };
  return (
    <ConvocatoriaCard
      jogo={jogo}
      legenda={t(jogo.data === hoje(agora) ? 'home.eeJogaHoje' : 'home.eeConvocado', { nome })}
      resposta={respostas[jogo.resposta ?? ''] ?? t('home.eePorResponder')}
      onPress={() => abrir('dia-de-jogo', { atletaId, nome })}
    />
  );
}

/**
 * The cards stand in this order. `nome` is also part of the translation keys: 'Quem' reads
 * `home.guardianQuemTitulo` and `home.guardianQuemSub`, so a new entry needs both texts.
 */
const ENTRADAS: readonly {
  icon: IconName;
  nome: 'Jogo' | 'Quem' | 'Clinico' | 'Analise' | 'Medicao' | 'Consent';
  /**
   * Gets the child with the full name, and the short name apart, for a screen that is opened with
   * that one.
   */
  abrir: (abrir: Navegar['abrir'], filho: { atletaId: string; nome: string }, nomeCurto: string) => void;
}[] = [
  {
    icon: 'calendar',
    nome: 'Jogo',
    // The short name, as JogoDoEducando passes it too: both ways open the match day with the same
    // parameters.
    abrir: (abrir, { atletaId }, nome) => abrir('dia-de-jogo', { atletaId, nome }),
  },
  { icon: 'whistle', nome: 'Quem', abrir: (abrir, filho) => abrir('ee-treinadores', filho) },
  { icon: 'book-2', nome: 'Clinico', abrir: (abrir, filho) => abrir('chat-clinico', filho) },
  { icon: 'activity', nome: 'Analise', abrir: (abrir, filho) => abrir('ee-analises', filho) },
  { icon: 'ruler-2', nome: 'Medicao', abrir: (abrir, filho) => abrir('ee-medicoes', filho) },
  { icon: 'shield-check', nome: 'Consent', abrir: (abrir, filho) => abrir('ee-consentimentos', filho) },
];
const MAIS_ABERTOS = ['dia-de-jogo', 'ee-treinadores', 'chat-clinico', 'ee-analises'] as const;
/**
 * Worked out once, when the module loads, since the edition does not depend on the child.
 */
const COM_ANALISE = temInstrumento(PRODUTO, 'analiseDePose');

/** The ways to what concerns one child. */
function Entradas({ filho, nome, comNome }: { filho: Educando; nome: string; comNome: boolean }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  useEcrasAPostos(MAIS_ABERTOS);
  const entrada = { atletaId: filho.atleta_id, nome: filho.nome };
  // A condition that does not hold leaves `false` in the list, which matches no entry. If the
  // athlete decides and the edition has the analysis, this is [false, 'Clinico'], and five of the
  // six cards remain.
  const fechadas = [!COM_ANALISE && 'Analise', filho.decide === 'atleta' && 'Clinico'];
  return (
    <Pilha gap={12}>
      {/* The child's name stands here again, as the top card may have left the screen by now. */}
      {comNome && (
        <Text role="heading" letra="titulo" style={{ marginTop: 6 }}>
          {filho.nome}
        </Text>
      )}
      {ENTRADAS.filter(({ nome: qual }) => !fechadas.includes(qual)).map((e) => (
        <NavCard
          key={e.nome}
          wide
          icon={e.icon}
          title={t(`home.guardian${e.nome}Titulo`)}
          subtitle={t(`home.guardian${e.nome}Sub`)}
          onPress={() => e.abrir(abrir, entrada, nome)}
        />
      ))}
      <MeusDocumentosEntrada atletaId={comNome ? filho.atleta_id : undefined} />
    </Pilha>
  );
}
