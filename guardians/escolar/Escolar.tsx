import { useRef, useState } from 'react';
import type { TesteEscolar } from '@/data/api';
import { apiApagarTesteEscolar, apiAtualizarTesteEscolar, apiCriarTesteEscolar, apiEscolar } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { exigirQueChegou } from '@/shell/exigirQueChegou';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useParametros } from '@/shell/navegar';
import { useHoje } from '@/shell/useAgora';
import { usePerguntarAoSair } from '@/shell/useSairDoFormulario';
import { useTentativa } from '@/shell/useTentativa';
import { appAlert, confirmar, SecondaryButton, Text } from '@/ui';
import { diaMesAno } from '@/ui/datas';
import { EcraDoEducando } from '../EcraDoEducando';
import { PorqueFechada } from '../educando/PorqueFechada';
import { Seccao } from '../Seccao';
import { Descida } from './Descida';
import { LinhaDoTeste } from './LinhaDoTeste';
import { type Escala, lerNota, separarTestes } from './regras';
import { type TesteEscrito, TesteNovo } from './TesteNovo';

const VAZIO = { disciplina: '', data: null, nota: '' };

/** One athlete's school tests and grades. The family writes them; coaches only read. */
export function Escolar() {
  const { t } = useI18n();
  const { atletaId = '', nome } = useParametros('escolar');
  const hoje = useHoje();
  const carga = useCarregar(['escolar-do-atleta', atletaId], ({ token }) => apiEscolar(token, atletaId), {
    esquecer: true,
  });
  const [novo, setNovo] = useState<TesteEscrito>({ ...VAZIO, escala: 20 });
  const [aMarcar, setAMarcar] = useState(false);
  const tentativa = useTentativa(!novo.disciplina && !novo.nota);
  const enviado = useRef('');
  const [emEdicao, setEmEdicao] = useState<number | null>(null);

  const { fazer: gravar, aFazer } = useAcao(
    async ({ token }, escrever: (token: string) => Promise<unknown>, depois?: () => void) => {
      await carga.conferirSeFalhar(escrever(token));
      depois?.();
      await carga.recarregar();
    },
    { titulo: t('escolar.erroAcao'), semLogin: 'sem sessão' },
  );
  usePerguntarAoSair(aMarcar && !!(novo.disciplina || novo.nota) && !aFazer);

  /** The typed grade, unless it is none on this scale; then the person is told. */
  const exigirNota = (texto: string, max: Escala) => {
    const nota = lerNota(texto, max);
    if (nota === 'invalida') appAlert(t('escolar.notaInvalida', { max }));
    return nota;
  };
  const criar = () => {
    const disciplina = novo.disciplina.trim();
    if (!disciplina) return appAlert(t('escolar.faltaDisciplina'));
    const nota = exigirNota(novo.nota, novo.escala);
    if (nota === 'invalida') return;
    const teste = { disciplina, data: novo.data ?? hoje, nota, nota_max: novo.escala };
    // Another subject or day is another test: it must not take the place of one whose reply was lost, and which the list
    // shows by now.
    const qual = `${disciplina} ${teste.data}`;
    if (qual !== enviado.current) tentativa.acabar();
    enviado.current = qual;
    gravar(
      (token) => {
        if (nota !== null) exigirQueChegou(teste.data);
        return apiCriarTesteEscolar(token, atletaId, { ...teste, client_op_id: tentativa.aEnviar() });
      },
      () => {
        tentativa.acabar();
        setAMarcar(false);
        setNovo({ ...VAZIO, escala: novo.escala });
      },
    );
  };
  const porNota = ({ id, nota_max, data, nota: antes }: TesteEscolar, escrita: string | undefined) => {
    if (escrita === undefined) return setEmEdicao(null);
    const nota = exigirNota(escrita, nota_max);
    if (nota === 'invalida') return;
    gravar(
      (token) => {
        if (antes == null && nota !== null) exigirQueChegou(data);
        return apiAtualizarTesteEscolar(token, id, { nota });
      },
      () => setEmEdicao(null),
    );
  };
  const apagar = ({ id, disciplina, data }: TesteEscolar) =>
    confirmar(t('escolar.apagarTitulo'), t('escolar.apagarTxt', { disciplina, data: diaMesAno(data) }), {
      label: t('escolar.apagar'),
      onPress: () => gravar((token) => apiApagarTesteEscolar(token, id)),
    });

  return (
    <EcraDoEducando
      title={t('escolar.escolarTitulo')}
      subtitle={nome && t('escolar.de', { nome })}
      carga={carga}
      erro={t('escolar.erroLer')}
      semAcesso={t('escolar.semAcesso')}
      seRecusar={(recusa) => (
        <PorqueFechada atletaId={atletaId} nome={nome}>
          {recusa}
        </PorqueFechada>
      )}
    >
      {({ estado, pode_escrever, pode_apagar, testes, alertas }) => {
        const { proximos, passados } = separarTestes(testes, hoje);
        const seccao = (titulo: string, lista: TesteEscolar[]) => (
          <Seccao titulo={titulo}>
            {!lista.length && <Text letra="nota">{t('escolar.semTestes')}</Text>}
            {lista.map((teste) => (
              <LinhaDoTeste
                key={teste.id}
                teste={teste}
                emEdicao={emEdicao === teste.id}
                aoEditar={pode_escrever ? () => setEmEdicao(teste.id) : undefined}
                aoGuardar={(escrita) => porNota(teste, escrita)}
                aoApagar={pode_apagar ? () => apagar(teste) : undefined}
              />
            ))}
          </Seccao>
        );
        return (
          <>
            {alertas.map((alerta) => (
              <Descida key={alerta.disciplina} alerta={alerta} emCaixa />
            ))}
            {!pode_escrever && (
              <Text letra="nota" style={{ fontStyle: 'italic' }}>
                {t(estado === 'aceite' ? 'escolar.soLeitura' : 'escolar.semConsentimento')}
              </Text>
            )}
            {pode_escrever && !aMarcar && (
              <SecondaryButton icon="plus" label={t('escolar.novo')} onPress={() => setAMarcar(true)} />
            )}
            {pode_escrever && aMarcar && (
              <TesteNovo
                teste={novo}
                hoje={hoje}
                onChange={setNovo}
                aoGuardar={criar}
                aoCancelar={() => setAMarcar(false)}
              />
            )}
            {seccao(t('escolar.proximos'), proximos)}
            {seccao(t('escolar.passados'), passados)}
          </>
        );
      }}
    </EcraDoEducando>
  );
}
