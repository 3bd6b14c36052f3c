import type { LinhaDeAssiduidade } from '@/data/api';
import { apiAssiduidade } from '@/data/api/jogos';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { Carregado, Cartao, Espera, FalhaAoRecarregar, Ligacao, Linha, Text } from '@/ui';
import { COR_DA_AUSENCIA } from '@/ui/constantes';
import { SEM_NOME } from '../registos/nomes';
import { Titulo } from '../Titulo';
import { type Nomes, porAssiduidade } from './leitura';

const PRIMEIROS = 3;
const ASSIDUO = 75;

interface Lista {
  nomes: Nomes;
  todos: boolean;
  verTodos: (todos: boolean) => void;
}

/** Who misses most this season. */
export function Assiduidade({ equipa, ...lista }: Lista & { equipa: number }) {
  const { t } = useI18n();
  const carga = useCarregar(['assiduidade', equipa], ({ token }) => apiAssiduidade(token, equipa));
  return (
    <>
      <Titulo>{t('ficha.assiduidade')}</Titulo>
      <Carregado carga={carga} espera={<Espera pequena />}>
        {({ atletas }) => (
          <>
            <FalhaAoRecarregar texto={carga.erro} repetir={carga.recarregar} />
            <Percentagens atletas={atletas ?? []} {...lista} />
          </>
        )}
      </Carregado>
    </>
  );
}

function Percentagens({ atletas, nomes, todos, verTodos }: Lista & { atletas: readonly LinhaDeAssiduidade[] }) {
  const { t } = useI18n();
  const linhas = porAssiduidade(atletas);
  if (linhas.length === 0) return <Text letra="nota">{t('ficha.assiduidadeVazia')}</Text>;
  return (
    <>
      <Text letra="nota">{t('ficha.assiduidadeAjuda')}</Text>
      <Cartao testID="assiduidade" gap={0} style={{ paddingVertical: 4 }}>
        {(todos ? linhas : linhas.slice(0, PRIMEIROS)).map(({ atleta_id, nome, percentagem }) => (
          <Linha
            simples
            key={atleta_id}
            title={nomes(atleta_id) === SEM_NOME ? nome : nomes(atleta_id)}
            fim={
              <Text letra="forte" peso={800} cor={percentagem < ASSIDUO ? COR_DA_AUSENCIA : 'bom'}>
                {`${percentagem} %`}
              </Text>
            }
          />
        ))}
      </Cartao>
      {linhas.length > PRIMEIROS && (
        <Ligacao centro label={t(todos ? 'ficha.verMenos' : 'ficha.verTodos')} onPress={() => verTodos(!todos)} />
      )}
    </>
  );
}
