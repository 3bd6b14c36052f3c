import type { ReactNode } from 'react';
import { MeusDocumentosEntrada } from '@/club';
import { apiConvocatoriaDoEducando, apiEducandos, type Educando } from '@/data/api';
import { hoje } from '@/data/dias';
import { PRODUTO, temInstrumento } from '@/data/produto';
import { EscolarEntradas } from '@/guardians';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { type Navegar, useNavegar } from '@/shell/navegar';
import { HeroCard, type IconName, NavCard, Pilha, Tardios } from '@/ui';
import { primeiroNome } from '@/ui/iniciais';
import { ResguardoAoMudar } from '@/ui/Resguardo';
import { faixasDaConta } from '../faixas/faixasDaConta';
import { ConvocatoriaCard } from './ConvocatoriaCard';
import { Moldura } from './Moldura';
import type { PropsDaHome } from './regras';
import { SemEducando } from './SemEducando';
import { Sugestoes, useSugestoes } from './Sugestoes';

export function GuardianHome({ nome, agora }: PropsDaHome) {
  const { t } = useI18n();
  const carga = useCarregar(['educandos'], ({ token }) => apiEducandos(token));
  const sugestoes = useSugestoes();
  const [filho, ...outros] = carga.dados?.educandos ?? [];
  return (
    <Moldura nome={nome} agora={agora} papel="home.roleEncarregado" faixas={faixasDaConta(agora)}>
      {filho ? (
        <>
          <HeroCard
            eyebrow={t('home.eyebrowEducando')}
            title={filho.nome}
            subtitle={outros.length ? t('home.educandoMais', { n: outros.length }) : t('home.educandoSub')}
            icon="user"
          />
          <DoEducando filho={filho} agora={agora} semRede={carga.estado === 'erro'}>
            <Sugestoes {...sugestoes} comNome={outros.length > 0} />
          </DoEducando>
          {/* The next one takes the place of an answered one, and a second tap would answer it too. */}
          <ResguardoAoMudar de={String(sugestoes.respondidas)} />
        </>
      ) : (
        <SemEducando carga={carga} />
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
  /** The list of children itself could not be loaded again. */
  semRede: boolean;
  /** What the guardian has to answer, above all else. */
  children: ReactNode;
}

function DoEducando({ filho, agora, semRede, children }: DoEducandoProps) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const chamada = useCarregar(['convocatoria-do-educando', filho.atleta_id], ({ token }) =>
    apiConvocatoriaDoEducando(token, filho.atleta_id),
  );

  const nome = primeiroNome(filho.nome);
  const entrada = { atletaId: filho.atleta_id, nome: filho.nome };
  // Without any network the last known call-up is better than none.
  const jogo = chamada.estado === 'erro' && !semRede ? null : chamada.dados?.convocatoria;
  const joga = jogo?.data === hoje(agora);
  const respostas: Record<string, string> = { confirmado: t('home.eeVai'), nao_pode: t('home.eeNaoPode') };

  const cartoes = {
    sugestoes: children,
    jogo: jogo && (
      <ConvocatoriaCard
        jogo={jogo}
        legenda={t(joga ? 'home.eeJogaHoje' : 'home.eeConvocado', { nome })}
        resposta={respostas[jogo.resposta ?? ''] ?? t('home.eePorResponder')}
        onPress={() => abrir('dia-de-jogo', { atletaId: filho.atleta_id, nome })}
      />
    ),
    escolar: <EscolarEntradas />,
  };
  return (
    <Tardios nome="educando" cartoes={cartoes}>
      <Pilha gap={12}>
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
    </Tardios>
  );
}
