import type { DadosDoJogo } from '@/data/api';
import { apiAtualizarJogo } from '@/data/api/jogos';
import { PRODUTO } from '@/data/produto';
import { useI18n } from '@/shell/i18n';
import { useFormulario } from '@/shell/useFormulario';
import { usePerguntarAoSair } from '@/shell/useSairDoFormulario';
import { appAlert, Campo, Escolha, Fila, Pilha, PrimaryButton, SecondaryButton, Text } from '@/ui';
import { CampoDeData } from '@/ui/CampoDeData';
import { jaPassou } from '../registos/jogo';
import { soDigitos } from '../soDigitos';
import type { Aplicar } from './buscarJogo';
import { type Detalhes, detalhesAEnviar, detalhesDe, escaloesPara } from './formularios';
import { useGuardar } from './useGuardar';

/** The form in a game's header. */
export function EditarJogo({ jogo, aplicar, fechar }: { jogo: DadosDoJogo; aplicar: Aplicar; fechar: () => void }) {
  const { t } = useI18n();
  const { campos, mudados, alterado, mudar } = useFormulario(detalhesDe(jogo));

  const guardar = useGuardar(async ({ token }) => {
    if (!campos.data.trim()) return appAlert(t('jogo.faltaData'), t('jogo.faltaDataBody'));
    if (alterado) {
      const guardado = await apiAtualizarJogo(token, jogo.id, detalhesAEnviar(mudados));
      // For another day everybody is asked anew.
      const outroDia = guardado.jogo.data !== jogo.data && !jaPassou(guardado.jogo, new Date());
      await aplicar((antes) => ({
        jogo: { ...antes.jogo, ...guardado.jogo },
        convocatoria: antes.convocatoria.map((linha) => (outroDia ? { ...linha, resposta: 'pendente' } : linha)),
      }));
    }
    fechar();
  });
  usePerguntarAoSair(alterado && !guardar.aFazer);

  const escrever = (nome: keyof Detalhes, texto: string) => mudar({ [nome]: texto });
  const campo = (nome: keyof Detalhes) => ({
    value: campos[nome],
    editable: !guardar.aFazer,
    onChangeText: (texto: string) => escrever(nome, texto),
  });

  return (
    <Pilha gap={12}>
      <Fila>
        <CampoDeData
          label={t('jogo.data')}
          placeholder={t('jogo.dataFormato')}
          {...campo('data')}
          style={{ flex: 3 }}
        />
        <Campo label={t('jogo.hora')} placeholder="HH:MM" {...campo('hora')} style={{ flex: 2 }} />
      </Fila>
      {PRODUTO.registoDeJogo && (
        <>
          <Campo label={t('jogo.concentracao')} placeholder="HH:MM" {...campo('concentracao')} />
          <Pilha gap={4}>
            <CampoDeData
              comHora
              label={t('jogo.respostaAte')}
              placeholder={t('jogo.respostaAteFormato')}
              {...campo('prazo')}
            />
            <Text letra="detalhe">{t('jogo.respostaAteAjuda')}</Text>
          </Pilha>
          <Campo
            label={t('jogo.duracao')}
            placeholder="70"
            keyboardType="number-pad"
            {...campo('duracao')}
            onChangeText={(texto) => escrever('duracao', soDigitos(texto, 3))}
          />
          <Escolha
            legenda
            label={t('jogo.escalao')}
            opcoes={[
              { value: '', label: t('jogo.semEscalao') },
              ...escaloesPara(jogo.escalao).map((nome) => ({ value: nome, label: nome })),
            ]}
            value={campos.escalao}
            disabled={guardar.aFazer}
            onChange={(nome) => escrever('escalao', nome)}
          />
        </>
      )}
      <Fila>
        <PrimaryButton label={t('common.save')} {...guardar} style={{ flex: 1 }} />
        <Pilha style={{ flex: 1 }}>
          <SecondaryButton label={t('common.cancel')} disabled={guardar.aFazer} onPress={fechar} />
        </Pilha>
      </Fila>
    </Pilha>
  );
}
