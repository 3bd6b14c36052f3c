import { useState } from 'react';
import { modoTecnico } from '@/data/modoTecnico';
import { chaveDaDecisao } from '@/data/store';
import type { PoseAnalise } from '@/data/tipos';
import { useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { useNavegar } from '@/shell/navegar';
import { Aviso, BackHeader, Carregado, Cartao, Escolha, Ligacao, Linha, Lista, Pilha, Screen, Text } from '@/ui';
import { Resguardo } from '@/ui/Resguardo';
import { useNomesDistintos } from '@/ui/useNomesDistintos';
import { observacoesApresentadas } from '../observacoes/observacoes';
import { exerciciosPorId } from '../plano/exerciciosPorId';
import { lerAnalise } from './avaliacao';
import { CartaoDeAnalise } from './CartaoDeAnalise';
import { CriarPlano } from './CriarPlano';
import { type Descartada, descartadasDe } from './descartadas';
import { Metricas } from './Metricas';
import { MomentoMedido } from './MomentoMedido';
import { Observacoes } from './Observacoes';
import { Sugerir } from './Sugerir';
import { useDecisoes } from './useDecisoes';
import { useSugestoes } from './useSugestoes';

/** One list holds the cards, the link to the dismissed observations, and those. */
type Item = { chave: string } & (
  | { tipo: 'analise'; analise: PoseAnalise }
  | { tipo: 'rever' }
  | ({ tipo: 'descartada' } & Descartada)
);

function itensDe(analises: readonly PoseAnalise[], descartadas: readonly Descartada[], aRever: boolean): Item[] {
  const itens: Item[] = analises.map((analise) => ({ chave: analise.id, tipo: 'analise', analise }));
  if (descartadas.length) itens.push({ chave: 'rever', tipo: 'rever' });
  for (const d of aRever ? descartadas : []) {
    itens.push({ chave: chaveDaDecisao(d.analise.id, d.faltaId), tipo: 'descartada', ...d });
  }
  return itens;
}

interface Props {
  analises: readonly PoseAnalise[];
  aoPuxar: () => Promise<unknown>;
}

/** Every analysis on the phone, for whoever is not an athlete. */
export function VistaDoTreinador({ analises, aoPuxar }: Props) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const user = useLogin()?.user;
  const exercicios = useCarregarLocal(['exerciciosPorId'], exerciciosPorId).dados;
  const { carga, decidir, decididas } = useDecisoes();
  const sugestoes = useSugestoes();
  const nomeDe = useNomesDistintos();
  const deQuem = ({ atletaId: id, atletaNome: nome }: PoseAnalise) =>
    nome ? nomeDe({ id, nome }) : t('analises.semAtleta');
  const [escolhido, setEscolhido] = useState<string | null>(null);
  const [aberta, setAberta] = useState<string | null>(null);
  const [comImagem, setComImagem] = useState<string | null>(null);
  const [aRever, setARever] = useState(false);

  const tecnico = modoTecnico(user?.perfil, user?.verificado);
  const nomes = [...new Set(analises.flatMap((analise) => (analise.atletaNome ? deQuem(analise) : [])))];
  // The filter ends when its athlete is no longer in the list, since the chip that would clear it is gone too.
  const filtro = nomes.find((nome) => nome === escolhido) ?? null;
  const filtradas = filtro ? analises.filter((analise) => deQuem(analise) === filtro) : analises;
  const descartadas = descartadasDe(analises, carga.dados?.descartadas ?? [], tecnico);

  const cartao = (analise: PoseAnalise) => {
    const { id, status } = analise;
    const observacoes = observacoesApresentadas(analise, tecnico);
    const leitura = lerAnalise(analise, observacoes);
    const decisaoDe = (faltaId: string) => carga.dados?.atuais[chaveDaDecisao(id, faltaId)];
    const daPlano = observacoes.some((o) => o.exercicioIds?.length && decisaoDe(o.faltaId) === 'aceite');
    return (
      <CartaoDeAnalise
        analise={analise}
        observacoes={observacoes}
        leitura={leitura}
        deQuem={deQuem(analise)}
        aberta={aberta === id}
        onPress={() => setAberta(aberta === id ? null : id)}
      >
        {status === 'pronta' && (
          <MomentoMedido analiseId={id} aberto={comImagem === id} mostrar={(sim) => setComImagem(sim ? id : null)} />
        )}
        <Metricas metricas={analise.metricas} classes={leitura.classes} />
        <Observacoes
          observacoes={observacoes}
          exercicios={exercicios}
          decisaoDe={decisaoDe}
          decidir={(faltaId, decisao) => decidir(analise, faltaId, decisao)}
        />
        {status === 'pronta' && user?.tipo === 'treinador' && <Sugerir analise={analise} {...sugestoes} />}
        {daPlano && <CriarPlano analise={analise} tecnico={tecnico} />}
      </CartaoDeAnalise>
    );
  };

  const desenhar = ({ item }: { item: Item }) => {
    if (item.tipo === 'analise') return cartao(item.analise);
    if (item.tipo === 'rever') {
      const label = t(aRever ? 'analises.ocultarDescartadas' : 'analises.reverDescartadas', { n: descartadas.length });
      return <Ligacao centro label={label} onPress={() => setARever(!aRever)} style={{ marginVertical: 8 }} />;
    }
    const { analise, faltaId, observacao } = item;
    return (
      <Linha
        title={`${deQuem(analise)} · ${observacao}`}
        fim={<Ligacao label={t('analises.repor')} onPress={() => decidir(analise, faltaId, 'reposta')} />}
      />
    );
  };

  const topo = (
    <Pilha gap={14} style={{ paddingTop: 6, paddingBottom: 4 }}>
      {nomes.length > 0 && (
        <Escolha
          desliza
          label={t('analises.filtro')}
          opcoes={[null, ...nomes].map((value) => ({ value, label: value ?? t('analises.todos') }))}
          value={filtro}
          onChange={setEscolhido}
        />
      )}
      <Cartao cor="accent" onPress={() => abrir('analise-captura')} style={{ borderStyle: 'dashed' }}>
        <Text letra="forte" cor="accent" centro>
          {t('analises.novaAnalise')}
        </Text>
      </Cartao>
      {!filtradas.length && (
        <Aviso icon="video" title={t('analises.semAnalises')} texto={t('analises.semAnalisesHint')} />
      )}
    </Pilha>
  );

  return (
    <Screen scroll={false}>
      <BackHeader title={t('analises.titulo')} />
      <Carregado carga={carga}>
        {() => (
          <Lista
            data={itensDe(filtradas, descartadas, aRever)}
            keyExtractor={({ chave }) => chave}
            renderItem={desenhar}
            topo={topo}
            aoPuxar={aoPuxar}
            gap={10}
            windowSize={5}
          />
        )}
      </Carregado>
      {/* After a decision, the next observation's buttons lie under the finger. */}
      {decididas > 0 && <Resguardo key={decididas} />}
    </Screen>
  );
}
