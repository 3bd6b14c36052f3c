import { View } from 'react-native';
import type { PlanoDoFisio } from '@/data/api';
import { apiArquivarPlanoFisio, apiExerciciosFisio, apiPlanosFisio } from '@/data/api/fisio';
import { listExercicios, seedExerciciosIfNeeded } from '@/data/store';
import { type Carga, type Recarga, useCarregar, useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useParametros } from '@/shell/navegar';
import type { RascunhoAEnviar } from '@/shell/useRascunho';
import { useRetirar } from '@/shell/useRetirar';
import { useSairDoFormulario } from '@/shell/useSairDoFormulario';
import {
  Aviso,
  BackHeader,
  Carregado,
  Cartao,
  FalhaAoRecarregar,
  Fila,
  Ligacao,
  Pilha,
  Screen,
  SecondaryButton,
  Text,
} from '@/ui';
import { Resguardo } from '@/ui/Resguardo';
import { useProtegerEcra } from '@/ui/useProtegerEcra';
import { PlanoNovo } from './PlanoNovo';
import { AMBITOS, linhaDoItem, type Sugestao } from './regras';
import { type PlanoEscrito, usePlanoNovo } from './usePlanoNovo';
import { useRascunhoClinico } from './useRascunhoClinico';

/** The library's exercises that a plan can have, by name. */
async function lerCatalogo(): Promise<Sugestao[]> {
  await seedExerciciosIfNeeded();
  return (await listExercicios()).flatMap(({ id, nome, categoria: qualquer }) => {
    const categoria = AMBITOS.find((ambito) => ambito === qualquer);
    return categoria ? { id, nome, categoria } : [];
  });
}

async function lerPrescritos(token: string, atletaId: string) {
  const [{ planos }, { exercicios }] = await Promise.all([apiPlanosFisio(token, atletaId), apiExerciciosFisio(token)]);
  return { planos, exercicios };
}

/** The plans that a physiotherapist prescribes to one athlete. */
export function FisioPlanos() {
  const { atletaId = '' } = useParametros('fisio-planos');
  const carga = useCarregar(['planos-prescritos', atletaId], ({ token }) => lerPrescritos(token, atletaId), {
    esquecer: true,
  });
  const rascunho = useRascunhoClinico<PlanoEscrito>('plano clínico', atletaId, carga.recusada);
  useProtegerEcra();
  return rascunho ? <Planos carga={carga} rascunho={rascunho} /> : <Screen>{null}</Screen>;
}

interface Props {
  carga: Carga<Awaited<ReturnType<typeof lerPrescritos>>>;
  rascunho: RascunhoAEnviar<PlanoEscrito>;
}

function Planos({ carga, rascunho }: Props) {
  const { t } = useI18n();
  const { atletaId = '', nome } = useParametros('fisio-planos');
  const { estado, dados, erro, recusada } = carga;
  const catalogo = useCarregarLocal(['exercicios-de-fisio'], lerCatalogo).dados ?? [];
  const novo = usePlanoNovo(atletaId, rascunho, carga);
  const { campos, alterado, limpar } = novo.formulario;
  const recuar = useSairDoFormulario({ alterado: alterado && !recusada, limpar });

  return (
    <View style={{ flex: 1 }}>
      <Screen>
        <BackHeader
          title={t('fisioPlanos.title')}
          subtitle={nome && t('fisioPlanos.ofName', { nome })}
          onBack={recuar}
        />
        <Pilha gap={12}>
          {/* A plan can be written while the others load. */}
          <Carregado carga={carga} erro={t('fisioPlanos.loadError')} espera={null}>
            {() => <FalhaAoRecarregar texto={erro && t('fisioPlanos.loadError')} repetir={carga.recarregar} />}
          </Carregado>
          {/* Nothing of an athlete whom the person no longer follows; what was being written comes back with the access. */}
          {!recusada && (
            <>
              {novo.aberto ? (
                <PlanoNovo novo={novo} proprios={dados?.exercicios ?? []} catalogo={catalogo} />
              ) : (
                <SecondaryButton
                  icon="plus"
                  label={t('fisioPlanos.prescribePlan')}
                  onPress={novo.abrir}
                  style={{ borderStyle: 'dashed', borderWidth: 1 }}
                />
              )}
              {estado === 'pronto' && !dados?.planos.length && !novo.aberto && (
                <Aviso texto={t('fisioPlanos.nonePrescribed')} />
              )}
              {dados?.planos.map((plano) => (
                <Plano key={plano.id} plano={plano} carga={carga} />
              ))}
            </>
          )}
        </Pilha>
      </Screen>
      {/* An exercise that is added or removed moves all that lies below it under the finger. */}
      {novo.aberto && <Resguardo key={campos.itens.length} />}
    </View>
  );
}

function Plano({ plano, carga }: { plano: PlanoDoFisio; carga: Recarga }) {
  const { t } = useI18n();
  const { id, titulo, objetivo, arquivado, itens } = plano;
  const label = t('fisioPlanos.archiveBtn');
  const perguntar = useRetirar(carga, (token) => apiArquivarPlanoFisio(token, id), {
    titulo: t('fisioPlanos.archiveTitle'),
    texto: t('fisioPlanos.archiveBody'),
    label,
    style: 'default',
    falhou: t('fisioPlanos.archiveFailTitle'),
    semMensagem: t('fisioPlanos.needInternet'),
    semLogin: t('fisioPlanos.signIn'),
  });
  return (
    <Cartao gap={6} testID="plano" style={arquivado && { opacity: 0.7 }}>
      <Fila entre>
        <Text role="heading" letra="cartao" style={{ flex: 1 }}>
          {titulo}
        </Text>
        {!arquivado && <Ligacao label={label} aria-label={`${label}: ${titulo}`} onPress={perguntar} />}
      </Fila>
      {!!objetivo && (
        <Text letra="nota" cor={arquivado ? 'text' : undefined}>
          {objetivo}
        </Text>
      )}
      <Text letra="nota" cor="text">
        {itens.map(linhaDoItem).join('\n')}
      </Text>
      {arquivado && (
        <Text letra="detalhe" cor="text">
          {t('fisioPlanos.archivedLabel')}
        </Text>
      )}
    </Cartao>
  );
}
